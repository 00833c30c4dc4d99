using System.Globalization;
using System.Numerics;
using Engine;

namespace VYRClient;

/// <summary>An object at one point of a path. For tools that edit scenes.</summary>
public class ZoneAreaPathPoint : Component
{
    public ZoneAreaPath? root;

    public void SetPoint(int index, Vector3 pos)
    {
        Name = index.ToString(CultureInfo.InvariantCulture);
        Transform.Position = pos;
    }
}
