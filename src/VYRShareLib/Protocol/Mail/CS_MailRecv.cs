namespace VYRShareLib;

/// <summary>Requests to mark a mail as read.</summary>
[Message(3304, 388)]
public partial class CS_MailRecv : ZonePacket<CS_MailRecv>
{
    [Wire(1)] public long id;
}
