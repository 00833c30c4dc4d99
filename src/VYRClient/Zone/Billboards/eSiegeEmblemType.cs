namespace VYRClient;

/// <summary>A guild's side in a siege as the player sees it: blue for the own side, red for the other. For neutral players both are white.</summary>
public enum eSiegeEmblemType { None, BlueDefence, RedDefence, WriteDefence, BlueAttack, RedAttack, WriteAttack, Nuetral }
