using System.Numerics;
using Engine;
using VYRDataLib;
using VYRShareLib;

namespace VYRClient;

/// <summary>Checks the target against a circular area. Height is ignored, and the edge is inside.</summary>
public class CheckVYRAreaCircle : iCheckVYRArea
{
    public Parameter<SyncCircle> checkCircle = new();

    protected override bool IsInside(Vector3 position) => checkCircle.HasValue && position.Distance2D(checkCircle.Value.center) <= checkCircle.Value.length;
}
