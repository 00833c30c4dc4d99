namespace VYRClient;

/// <summary>Events in the life of a character. From Dead on, the character is dead or being removed. Appear is not used.</summary>
public enum eAliveEvent { Spawn, Respawn, Appear, Dead, DisappearPrepare, DisappearUI, DisappearClear }
