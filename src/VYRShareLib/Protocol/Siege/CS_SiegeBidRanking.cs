namespace VYRShareLib;

/// <summary>Requests the guilds' bids for the castles.</summary>
[Message(11052, 472)]
public partial class CS_SiegeBidRanking : ActorPacket<CS_SiegeBidRanking>;
