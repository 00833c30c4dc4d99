using System.Numerics;
using Engine;
using VYRDataLib;

namespace VYRClient;

/// <summary>Checks the target against a rectangle, at any height.</summary>
public class CheckVYRAreaRect : iCheckVYRArea
{
    public Parameter<SyncRect> checkRect = new();

    protected override bool IsInside(Vector3 position)
    {
        var (x, z, width, depth) = checkRect.Value.rect;
        return x <= position.X && position.X < x + width && z <= position.Z && position.Z < z + depth;
    }
}
