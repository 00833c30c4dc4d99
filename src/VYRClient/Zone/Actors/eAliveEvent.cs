namespace VYRClient;

/// <summary>Events in the life of a character, in their order.</summary>
public enum eAliveEvent { Spawn, Respawn, Appear, Dead, DisappearPrepare, DisappearUI, DisappearClear }
