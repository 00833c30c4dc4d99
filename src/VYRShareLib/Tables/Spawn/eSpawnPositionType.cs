namespace VYRShareLib;

/// <summary>Position of spawned characters around their spawner.</summary>
public enum eSpawnPositionType
{
    Random = 0,
    Center = 1,
    _nSpawnPositionType = 2,
}
