namespace VYRShareLib;

/// <summary>Requests the character's kills and deaths in fights with players.</summary>
[Message(11100, 160)]
public partial class CS_PKRecordList : ActorPacket<CS_PKRecordList>;
