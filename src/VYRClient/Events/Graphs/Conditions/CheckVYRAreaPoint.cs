using System.Numerics;
using Engine;
using VYRDataLib;

namespace VYRClient;

/// <summary>Checks whether an object enters or leaves the area around a point: by default, all positions closer than <see cref="distance"/>. Height counts too.</summary>
public class CheckVYRAreaPoint : iCheckVYRArea
{
    public Parameter<SyncPoint> checkPoint = new();
    public CompareMethod checkType = CompareMethod.Less;
    public Parameter<float> distance = 3;
    public float floatingPoint = 0.05f;

    protected override bool IsInside(Vector3 position) =>
        checkPoint.HasValue && checkType.Holds(Vector3.Distance(position, checkPoint.Value.center), distance.Value, floatingPoint);
}
