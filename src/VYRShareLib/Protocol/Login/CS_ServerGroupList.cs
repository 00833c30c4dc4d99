namespace VYRShareLib;

/// <summary>Asks for the server groups again.</summary>
[Message(1015, 369)]
public partial class CS_ServerGroupList : SessionPacket<CS_ServerGroupList>;
