/*
 * Answers message 13006, which it releases, and carries an item_mId as that request does.
 */
namespace VYRShareLib;

/// <summary>The player's new listing.</summary>
[Message(13007, 127, Releases = 13006)]
public partial class SC_AuctionItemSell : IPacket
{
    [Wire(1)] public eCommonResult result;
    [Wire(2)] public int item_mId;
    [Wire(3)] public AuctionItem itemInfo = new();
}
