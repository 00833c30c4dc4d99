namespace VYRShareLib;

/// <summary>Changes who is friend and foe.</summary>
[Message(11060, 482)]
public partial class CS_SiegeFactionChange : ActorPacket<CS_SiegeFactionChange>
{
    [Wire(1)] public int castleId;
    [Wire(2)] public Dictionary<long, bool>? lstOurFaction; // by guild: true is friend
}
