namespace VYRShareLib;

/// <summary>Where around a spawner its characters appear.</summary>
public enum eSpawnPositionType
{
    Random = 0,
    Center = 1,
    _nSpawnPositionType = 2,
}
