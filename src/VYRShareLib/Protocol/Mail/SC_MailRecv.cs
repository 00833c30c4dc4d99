namespace VYRShareLib;

/// <summary>The mail that is now marked as read.</summary>
[Message(3305, 389)]
public partial class SC_MailRecv : IPacket
{
    [Wire(1)] public eCommonResult result;
    [Wire(2)] public long id;
}
