namespace VYRShareLib;

/// <summary>The side that a castle's spawner belongs to.</summary>
public enum eSiegeSpawnerType
{
    None = 0,
    OwnerSpawner = 1,
    CommonSpawner = 2,
    NeutralSpawner = 3,
}
