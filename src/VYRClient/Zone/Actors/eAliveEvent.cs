namespace VYRClient;

/// <summary>Events in the life of a character. Dead and all later values mean that the character is dead or being removed. Appear is never raised.</summary>
public enum eAliveEvent { Spawn, Respawn, Appear, Dead, DisappearPrepare, DisappearUI, DisappearClear }
