using Engine;
using VYRDataLib;

namespace VYRClient;

public class TeleportToVYRAreaPoint : iTeleportToVYRArea
{
    public Parameter<SyncPoint> checkPoint = new();

    protected override Parameter Area => checkPoint;
}
