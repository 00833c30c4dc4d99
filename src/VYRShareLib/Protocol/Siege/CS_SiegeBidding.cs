namespace VYRShareLib;

/// <summary>Requests to raise the guild's bid for a castle.</summary>
[Message(11072, 470)]
public partial class CS_SiegeBidding : ActorPacket<CS_SiegeBidding>
{
    [Wire(1)] public int castleId;
    [Wire(2)] public long gold; // added to the former bid
}
