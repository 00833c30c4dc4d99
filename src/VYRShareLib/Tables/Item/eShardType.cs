namespace VYRShareLib;

/// <summary>The element of a shard.</summary>
public enum eShardType
{
    None = 0,
    Fire = 1,
    Earth = 2,
    Forest = 3,
    Water = 4,
    Wind = 5,
    Grow = 6,
}
