using System.Numerics;
using Engine;
using VYRDataLib;
using VYRShareLib;

namespace VYRClient;

/// <summary>Tests the position on the ground against a circle. The edge is inside.</summary>
public class CheckVYRAreaCircle : iCheckVYRArea
{
    public Parameter<SyncCircle> checkCircle = new();

    protected override bool IsInside(Vector3 position) => checkCircle.HasValue && position.Distance2D(checkCircle.Value.center) <= checkCircle.Value.length;
}
