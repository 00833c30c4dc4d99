namespace VYRShareLib;

/// <summary>How one of several spawners is chosen.</summary>
public enum eSpawnerSelectType
{
    None = 0,
    Random = 1,
    Loop = 2,
    EventSpawn = 3,
}
