namespace VYRShareLib;

/// <summary>Requests to leave the queue for a server group.</summary>
[Message(1013, 367)]
public partial class CS_WaittingCancel : SessionPacket<CS_WaittingCancel>;
