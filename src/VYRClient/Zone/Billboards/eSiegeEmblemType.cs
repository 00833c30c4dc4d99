namespace VYRClient;

/// <summary>A guild's side in a siege, as the player sees it: blue for his own side, red for the enemy. If the player is neutral, both sides are white.</summary>
public enum eSiegeEmblemType { None, BlueDefence, RedDefence, WriteDefence, BlueAttack, RedAttack, WriteAttack, Nuetral }
