namespace VYRShareLib;

/// <summary>Source of a spawner's characters.</summary>
public enum eSpawnerType
{
    normal = 0,
    spawnTable = 1,
    infiniteDugeon = 2,
    _nSpawnerType = 3,
}
