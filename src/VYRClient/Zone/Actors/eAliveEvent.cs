namespace VYRClient;

/// <summary>Events in a character's life. Dead and all later values mean that the character is dead or being removed.</summary>
public enum eAliveEvent { Spawn, Respawn, Appear, Dead, DisappearPrepare, DisappearUI, DisappearClear }
