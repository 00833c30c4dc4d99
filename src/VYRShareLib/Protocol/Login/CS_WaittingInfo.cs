namespace VYRShareLib;

/// <summary>Requests the player's position in the queue for a full server group.</summary>
[Message(1011, 365)]
public partial class CS_WaittingInfo : SessionPacket<CS_WaittingInfo>
{
    [Wire(1)] public int developIPKey; // as in CS_SelectServerGroup
    [Wire(2)] public int developPortKey;
}
