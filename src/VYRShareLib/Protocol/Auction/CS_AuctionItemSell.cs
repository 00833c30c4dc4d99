namespace VYRShareLib;

/// <summary>Requests to list items of a backpack stack for sale.</summary>
[Message(13006, 126, Locks = true)]
public partial class CS_AuctionItemSell : ActorPacket<CS_AuctionItemSell>
{
    [Wire(1)] public int item_mId;
    [Wire(2)] public int itemId;
    [Wire(3)] public int count;
    [Wire(4)] public int day; // days that the listing lasts
    [Wire(5)] public int price; // cash for all items together
}
