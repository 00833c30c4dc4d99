namespace VYRClient;

/// <summary>The moments of an actor's life, in the order in which they come.</summary>
public enum eAliveEvent { Spawn, Respawn, Appear, Dead, DisappearPrepare, DisappearUI, DisappearClear }
