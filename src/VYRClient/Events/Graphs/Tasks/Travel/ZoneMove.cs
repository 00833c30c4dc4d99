using Engine;
using VYRShareLib;

namespace VYRClient;

/// <summary>Requests to leave the zone, to the lobby if <see cref="changeType"/> is GoLobby. Otherwise, the server selects the destination.</summary>
public class ZoneMove : DelayedTask
{
    public Parameter<eZoneChangeType> changeType = eZoneChangeType.None;
    public Parameter<float> delayTime = 0;

    protected override bool IsDue => ElapsedTime >= delayTime.Value;

    protected override void Act() => ZoneUtil.SendZoneLeave(changeType.Value);
}
