namespace VYRShareLib;

[Message(3300, 384)]
public partial class CS_MailList : ZonePacket<CS_MailList>;
