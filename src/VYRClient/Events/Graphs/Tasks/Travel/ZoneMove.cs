using Engine;
using VYRShareLib;

namespace VYRClient;

/// <summary>Leaves the zone; the server knows where that leads.</summary>
public class ZoneMove : DelayedTask
{
    public Parameter<eZoneChangeType> changeType = eZoneChangeType.None;
    public Parameter<float> delayTime = 0;

    protected override bool IsDue => ElapsedTime >= delayTime.Value;

    protected override void Act() => ZoneUtil.SendZoneLeave(changeType.Value);
}
