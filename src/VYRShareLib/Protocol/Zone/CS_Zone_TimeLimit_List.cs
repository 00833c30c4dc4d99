namespace VYRShareLib;

/// <summary>Asks how much time is left in zones where it is short.</summary>
[Message(4110, 626)]
public partial class CS_Zone_TimeLimit_List : ActorPacket<CS_Zone_TimeLimit_List>;
