using System.Numerics;

namespace VYRDataLib;

/// <summary>A place that scripts name.</summary>
public struct SyncPoint
{
    public Vector3 center;
    public float angle;
}
