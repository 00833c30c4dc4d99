using Engine;
using VYRShareLib;

namespace VYRClient;

/// <summary>Requests to leave the zone. The server selects the destination, unless <see cref="changeType"/> is GoLobby.</summary>
public class ZoneMove : DelayedTask
{
    public Parameter<eZoneChangeType> changeType = eZoneChangeType.None;
    public Parameter<float> delayTime = 0;

    protected override bool IsDue => ElapsedTime >= delayTime.Value;

    protected override void Act() => ZoneUtil.SendZoneLeave(changeType.Value);
}
