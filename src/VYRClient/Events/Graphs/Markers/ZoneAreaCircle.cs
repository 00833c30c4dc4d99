/*
 * Stores the circle and moves the marker to its centre; length leaves the transform unchanged.
 */
using VYRDataLib;

namespace VYRClient;

public class ZoneAreaCircle : ZoneArea
{
    public SyncCircle circle;

    public override void UpdateArea(object value)
    {
        circle = (SyncCircle)value;
        Transform.Position = circle.center;
    }
}
