namespace VYRClient;

/// <summary>A guild's side in a siege. Blue is the player's own; Write means white.</summary>
public enum eSiegeEmblemType { None, BlueDefence, RedDefence, WriteDefence, BlueAttack, RedAttack, WriteAttack, Nuetral }
