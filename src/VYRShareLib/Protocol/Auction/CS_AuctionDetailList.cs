/*
 * Carries the item, the page, the sort order and the reforge filters in wire fields 3 to 8;
 * message 13003 answers and releases it.
 */
namespace VYRShareLib;

/// <summary>Requests a page of an item's auction listings.</summary>
[Message(13002, 122, Locks = true)]
public partial class CS_AuctionDetailList : ActorPacket<CS_AuctionDetailList>
{
    [Wire(3)] public int itemId;
    [Wire(4)] public int enchantGroup;
    [Wire(5)] public int pageNum;
    [Wire(6)] public eAuctionSortType sortType;
    [Wire(7)] public List<int> reforgeRankList = [];
    [Wire(8)] public List<int> reforgeEnchantList = [];
}
