using System.Globalization;
using System.Numerics;
using Engine;

namespace VYRClient;

/// <summary>One point of a path's marker.</summary>
public class ZoneAreaPathPoint : Component
{
    public ZoneAreaPath? root;

    public void SetPoint(int index, Vector3 pos)
    {
        Name = index.ToString(CultureInfo.InvariantCulture);
        Transform.Position = pos;
    }
}
