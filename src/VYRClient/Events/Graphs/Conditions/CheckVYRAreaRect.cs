using System.Numerics;
using Engine;
using VYRDataLib;

namespace VYRClient;

/// <summary>Checks a rectangular area. Height is ignored. The western and southern edges are inside, the other two are not.</summary>
public class CheckVYRAreaRect : iCheckVYRArea
{
    public Parameter<SyncRect> checkRect = new();

    protected override bool IsInside(Vector3 position)
    {
        var (x, z, width, depth) = checkRect.Value.rect;
        return x <= position.X && position.X < x + width && z <= position.Z && position.Z < z + depth;
    }
}
