namespace VYRShareLib;

/// <summary>Requests the items attached to mails.</summary>
[Message(3306, 390, Locks = true)]
public partial class CS_MailRecvItems : ZonePacket<CS_MailRecvItems>
{
    [Wire(1)] public List<long> idList = [];
}
