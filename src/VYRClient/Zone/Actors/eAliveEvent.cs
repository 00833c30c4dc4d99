namespace VYRClient;

/// <summary>Events in the life of a character. Dead and the values after it mean that it is dead or being removed. Nothing raises Appear.</summary>
public enum eAliveEvent { Spawn, Respawn, Appear, Dead, DisappearPrepare, DisappearUI, DisappearClear }
