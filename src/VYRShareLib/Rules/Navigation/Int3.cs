using System.Numerics;

namespace VYRShareLib;

/// <summary>A position in thousandths of a unit.</summary>
public struct Int3(int x, int y, int z)
{
    public const int Precision = 1000;

    public int x = x;
    public int y = y;
    public int z = z;

    public readonly Vector3 ToVector3() => new Vector3(x, y, z) * 0.001f;
}
