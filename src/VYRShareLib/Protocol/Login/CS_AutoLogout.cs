namespace VYRShareLib;

/// <summary>Asks whether an idle player may be logged out.</summary>
[Message(1070, 380)]
public partial class CS_AutoLogout : SessionPacket<CS_AutoLogout>;
