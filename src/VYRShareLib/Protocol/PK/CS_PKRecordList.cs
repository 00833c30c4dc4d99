namespace VYRShareLib;

/// <summary>Asks for kills and deaths.</summary>
[Message(11100, 160)]
public partial class CS_PKRecordList : ActorPacket<CS_PKRecordList>;
