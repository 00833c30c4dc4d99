namespace VYRClient;

/// <summary>Events of a character. From Dead on, it is dead or being removed.</summary>
public enum eAliveEvent { Spawn, Respawn, Appear, Dead, DisappearPrepare, DisappearUI, DisappearClear }
