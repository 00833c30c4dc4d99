/*
 * Places the marker by the stored center, which is not recomputed from rect.
 */
using VYRDataLib;

namespace VYRClient;

public class ZoneAreaRect : ZoneArea
{
    public SyncRect rect;

    public override void UpdateArea(object value)
    {
        rect = (SyncRect)value;
        Transform.Position = rect.center;
    }
}
