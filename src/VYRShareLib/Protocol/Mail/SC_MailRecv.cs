namespace VYRShareLib;

/// <summary>The mail that was opened.</summary>
[Message(3305, 389)]
public partial class SC_MailRecv : IPacket
{
    [Wire(1)] public eCommonResult result;
    [Wire(2)] public long id;
}
