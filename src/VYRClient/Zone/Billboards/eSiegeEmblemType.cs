namespace VYRClient;

/// <summary>A guild's side in a siege. Blue is the player's own side, Red the enemy's. Neutral players see both sides in white (<c>Write</c>).</summary>
public enum eSiegeEmblemType { None, BlueDefence, RedDefence, WriteDefence, BlueAttack, RedAttack, WriteAttack, Nuetral }
