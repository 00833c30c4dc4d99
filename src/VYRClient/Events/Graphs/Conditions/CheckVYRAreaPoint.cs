using System.Numerics;
using Engine;
using VYRDataLib;

namespace VYRClient;

/// <summary>Tests the target's distance to a point, height included. By default, positions closer than <see cref="distance"/> are inside.</summary>
public class CheckVYRAreaPoint : iCheckVYRArea
{
    public Parameter<SyncPoint> checkPoint = new();
    public CompareMethod checkType = CompareMethod.Less;
    public Parameter<float> distance = 3;
    public float floatingPoint = 0.05f;

    protected override bool IsInside(Vector3 position) =>
        checkPoint.HasValue && checkType.Holds(Vector3.Distance(position, checkPoint.Value.center), distance.Value, floatingPoint);
}
