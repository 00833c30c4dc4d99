namespace VYRShareLib;

/// <summary>Asks for the mail box.</summary>
[Message(3300, 384)]
public partial class CS_MailList : ZonePacket<CS_MailList>;
