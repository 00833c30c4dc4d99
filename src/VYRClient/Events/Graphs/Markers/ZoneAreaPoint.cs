/*
 * Moves the marker to the point's centre; the angle is stored but not applied.
 */
using VYRDataLib;

namespace VYRClient;

public class ZoneAreaPoint : ZoneArea
{
    public SyncPoint point;

    public override void UpdateArea(object value)
    {
        point = (SyncPoint)value;
        Transform.Position = point.center;
    }
}
