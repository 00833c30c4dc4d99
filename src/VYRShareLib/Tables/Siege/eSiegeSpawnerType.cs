namespace VYRShareLib;

/// <summary>Whose spawner of a castle is asked for.</summary>
public enum eSiegeSpawnerType
{
    None = 0,
    OwnerSpawner = 1,
    CommonSpawner = 2,
    NeutralSpawner = 3,
}
