using VYRDataLib;

namespace VYRClient;

public class ZoneAreaCircle : ZoneArea
{
    public SyncCircle circle;

    public override void UpdateArea(object value) => Transform.Position = (circle = (SyncCircle)value).center;
}
