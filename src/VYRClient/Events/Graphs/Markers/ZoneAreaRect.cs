using VYRDataLib;

namespace VYRClient;

public class ZoneAreaRect : ZoneArea
{
    public SyncRect rect;

    public override void UpdateArea(object value) => Transform.Position = (rect = (SyncRect)value).center;
}
