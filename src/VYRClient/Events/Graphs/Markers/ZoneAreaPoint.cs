using VYRDataLib;

namespace VYRClient;

public class ZoneAreaPoint : ZoneArea
{
    public SyncPoint point;

    public override void UpdateArea(object value) => Transform.Position = (point = (SyncPoint)value).center;
}
