using Engine;
using VYRShareLib;

namespace VYRClient;

/// <summary>Leaves the zone. The server decides where the player goes.</summary>
public class ZoneMove : DelayedTask
{
    public Parameter<eZoneChangeType> changeType = eZoneChangeType.None;
    public Parameter<float> delayTime = 0;

    protected override bool IsDue => ElapsedTime >= delayTime.Value;

    protected override void Act() => ZoneUtil.SendZoneLeave(changeType.Value);
}
