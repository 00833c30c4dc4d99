namespace VYRClient;

/// <summary>A guild's side in a siege as the player sees it: blue is the own, red the other, white both for who is neutral.</summary>
public enum eSiegeEmblemType { None, BlueDefence, RedDefence, WriteDefence, BlueAttack, RedAttack, WriteAttack, Nuetral }
