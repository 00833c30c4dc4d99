namespace VYRShareLib;

/// <summary>Requests the time left in zones with a time limit.</summary>
[Message(4110, 626)]
public partial class CS_Zone_TimeLimit_List : ActorPacket<CS_Zone_TimeLimit_List>;
