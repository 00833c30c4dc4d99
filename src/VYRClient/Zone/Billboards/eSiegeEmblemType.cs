namespace VYRClient;

/// <summary>A guild's side in a siege. Blue is the player's own side, Red the enemy's; Write (white) is either side if he is neutral.</summary>
public enum eSiegeEmblemType { None, BlueDefence, RedDefence, WriteDefence, BlueAttack, RedAttack, WriteAttack, Nuetral }
