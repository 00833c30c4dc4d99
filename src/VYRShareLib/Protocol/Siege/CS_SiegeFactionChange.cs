namespace VYRShareLib;

/// <summary>Requests to change which guilds the player's guild treats as friends in the siege.</summary>
[Message(11060, 482)]
public partial class CS_SiegeFactionChange : ActorPacket<CS_SiegeFactionChange>
{
    [Wire(1)] public int castleId;
    [Wire(2)] public Dictionary<long, bool>? lstOurFaction; // by guild id, true for friends
}
