namespace VYRClient;

/// <summary>A guild's siege emblem: blue for the player's side, red for its enemies, white (Write) if the player is neutral.</summary>
public enum eSiegeEmblemType { None, BlueDefence, RedDefence, WriteDefence, BlueAttack, RedAttack, WriteAttack, Nuetral }
