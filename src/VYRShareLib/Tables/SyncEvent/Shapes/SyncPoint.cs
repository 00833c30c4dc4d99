using System.Numerics;

namespace VYRDataLib;

/// <summary>A named position for scripts.</summary>
public struct SyncPoint
{
    public Vector3 center;
    public float angle;
}
