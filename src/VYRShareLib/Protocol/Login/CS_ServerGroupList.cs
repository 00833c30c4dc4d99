namespace VYRShareLib;

/// <summary>Requests the current state of the server groups.</summary>
[Message(1015, 369)]
public partial class CS_ServerGroupList : SessionPacket<CS_ServerGroupList>;
