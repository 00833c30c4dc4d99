namespace VYRShareLib;

/// <summary>Asks when the colosseum opens.</summary>
[Message(4511, 608, Locks = true)]
public partial class CS_ZoneColosseumInfo : ActorPacket<CS_ZoneColosseumInfo>;
