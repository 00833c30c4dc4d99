namespace VYRShareLib;

/// <summary>Requests the opening time of the colosseum.</summary>
[Message(4511, 608, Locks = true)]
public partial class CS_ZoneColosseumInfo : ActorPacket<CS_ZoneColosseumInfo>;
