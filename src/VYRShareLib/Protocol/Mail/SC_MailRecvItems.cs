namespace VYRShareLib;

/// <summary>The items that were attached to mails, and these mails.</summary>
[Message(3307, 391, Releases = 3306)]
public partial class SC_MailRecvItems : IPacket
{
    [Wire(1)] public eCommonResult result;
    [Wire(2)] public List<long> idList = [];
    [Wire(3)] public List<ItemIdCountPair> mailItemPairs = [];
}
