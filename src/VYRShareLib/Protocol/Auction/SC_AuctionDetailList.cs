namespace VYRShareLib;

/// <summary>A page of an item's auction listings.</summary>
[Message(13003, 123, Releases = 13002)]
public partial class SC_AuctionDetailList : IPacket
{
    [Wire(1)] public eCommonResult result;
    [Wire(2)] public List<AuctionItem> detailList = [];
    [Wire(3)] public DateTime serverNow;
}
