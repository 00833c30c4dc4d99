namespace VYRShareLib;

/// <summary>Requests a teleport to a hunting ground on the map, for gold.</summary>
[Message(11016, 219)]
public partial class CS_MapTeleportMove : ActorPacket<CS_MapTeleportMove>
{
    [Wire(1)] public MapTeleportInfo? teleportInfo;
}
