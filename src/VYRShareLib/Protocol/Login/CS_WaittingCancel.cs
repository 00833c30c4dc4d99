namespace VYRShareLib;

/// <summary>Leaves the queue.</summary>
[Message(1013, 367)]
public partial class CS_WaittingCancel : SessionPacket<CS_WaittingCancel>;
