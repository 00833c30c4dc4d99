namespace VYRShareLib;

/// <summary>Where a spawner takes its characters from.</summary>
public enum eSpawnerType
{
    normal = 0,
    spawnTable = 1,
    infiniteDugeon = 2,
    _nSpawnerType = 3,
}
