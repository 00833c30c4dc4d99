namespace VYRShareLib;

/// <summary>Asks whether the server would log out an idle player.</summary>
[Message(1070, 380)]
public partial class CS_AutoLogout : SessionPacket<CS_AutoLogout>;
