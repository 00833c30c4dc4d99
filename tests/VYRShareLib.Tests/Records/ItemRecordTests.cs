/*
 * Checks how item records report restoration and trade rights, and how they convert to and from
 * the target, auction and auction history forms. The auction cases look up item rows in the static
 * DataManager, so the constructor installs a small table before each test and Dispose removes it
 * again. The collection attribute keeps xUnit from running this class in parallel with others that
 * replace the same singleton.
 */
using VYRShareLib;

namespace VYRShareLibTests.Records;

[Collection(nameof(DataManager))]
public sealed class ItemRecordTests : IDisposable
{
    public ItemRecordTests()
    {
        DataManager.Reinstall();
        // Row 7 has myth grade, row 8 keeps the default grade, and id 9 has no row, which gives
        // the three cases of the myth option test.
        DataManager.Instance.AddLoader(new LoaderItem { _itemDataDict = new() { [7] = new() { itemRank = (short)eItemGrade.Myth }, [8] = new() } }, 0);
        DataManager.Instance.InitLoaderInstance();
    }

    public void Dispose() => DataManager.Uninstall();

    /// <summary>
    /// Move types 2 and 3 allow a trade and 1 does not, so bit 2 decides. An item without itemData
    /// cannot be traded.
    /// </summary>
    [Theory]
    [InlineData(1, 2, true, true)]
    [InlineData(1, 1, true, false)]
    [InlineData(0, 3, false, true)]
    [InlineData(0, null, false, false)]
    public void Only_movable_items_that_were_never_restored_can_be_traded(int conditions, int? moveType, bool restored, bool tradable)
    {
        // Bit 2 is added to show that SetRestoration changes bit 1 alone: clearing leaves 2 and
        // setting gives 2 | 1 = 3.
        var item = new Item { conditions = conditions | 2, itemData = moveType is { } bits ? new ItemData { isMoveType = (byte)bits } : null };
        Assert.Equal(restored, item.IsRestoration());
        Assert.Equal(tradable && !restored, item.IsEnableTrade());
        item.SetRestoration(false);
        Assert.Equal((2, tradable), (item.conditions, item.IsEnableTrade()));
        item.SetRestoration(true);
        Assert.Equal(3, item.conditions);
    }

    [Fact]
    public void GetItem_of_a_TargetItem_returns_the_item_without_bag_and_serial()
    {
        // The reforge ids leave gaps on purpose: slots 1, 3 and 10 are filled, so the copy must
        // keep positions, and the expected rank is 3.
        var item = new Item
        {
            mId = 4, itemId = 1001, count = 5, slotType = (byte)eInventoryType.Warehouse, serial = 9, conditions = 1,
            reforgeId1 = 11, reforgeId3 = 7, reforgeId10 = 20, mythOpt = new ItemMythOpt { itemId = 1001, serial = 9, skillId1 = 3, skillValue1 = 8 },
        };
        var target = new TargetItem(item);
        Assert.Equal((eInventoryType.Warehouse, true), (target.slotType, target.restoration));

        var back = target.GetItem();
        Assert.Equal(4, back.mId);
        Assert.Equal(1001, back.itemId);
        Assert.Equal(5L, back.count);
        Assert.Equal(0L, back.serial);
        Assert.Equal(1, back.conditions);
        Assert.Equal((byte)0, back.slotType);
        Assert.Equal(item.GetReforgeList(), back.GetReforgeList());
        Assert.Equal((true, 3), (back.IsReforge(), back.GetReforgeRank()));
        Assert.Equal([1001, 3, 8], back.GetMythOpt());
        // Writes to the returned copy to prove that the item, the target and the copy do not share
        // one ItemMythOpt object.
        back.mythOpt!.skillId1 = 99;
        Assert.Equal((3, 3), (item.mythOpt.skillId1, target.mythOpt!.skillId1));
    }

    [Theory]
    [InlineData(null, new int[0], new int[0])]
    [InlineData("", new int[0], new int[0])]
    [InlineData("5: 6 :-7:", new[] { 5, 6, -7 }, new[] { 5, 6, -7 })]
    [InlineData("1::3", new[] { 1 }, new[] { 1, 0, 3 })]
    [InlineData("1:2:3:4:5:6:7:8:9:10:x", new[] { 1, 2, 3, 4, 5, 6, 7, 8, 9, 10 }, new[] { 1, 2, 3, 4, 5, 6, 7, 8, 9, 10 })]
    public void Auctioned_items_get_their_reforge_ids_from_a_text(string? text, int[] listed, int[] traded)
    {
        // Pads the expected ids with zeros to the ten reforge slots. More than ten ids would give
        // a negative array length and throw.
        static int[] Ten(int[] ids) => [.. ids, .. new int[10 - ids.Length]];
        // The two records differ at an empty part: for "1::3" the auction item stops and keeps
        // only 1, while the history reads a 0 and goes on to 3. An eleventh part is not parsed, so
        // the "x" does no harm.
        Assert.Equal(Ten(listed), new AuctionItem { reforgeIdListStr = text }.GetItem().GetReforgeList());
        Assert.Equal(Ten(traded), new AuctionHistory { reforgeIdListStr = text }.GetItem().GetReforgeList());
    }

    [Fact]
    public void A_text_of_reforge_ids_with_an_invalid_number_throws()
    {
        Assert.Throws<FormatException>(() => new AuctionItem { reforgeIdListStr = "1:two" }.GetItem());
        // The overflowing number stands after an empty part, so this throws only because the
        // history reads on past such a part.
        Assert.Throws<OverflowException>(() => new AuctionHistory { reforgeIdListStr = "1::99999999999" }.GetItem());
    }

    /// <summary>
    /// Id 9 has no table row and must give no myth option, just like the ordinary grade of row 8,
    /// rather than fail.
    /// </summary>
    [Theory]
    [InlineData(7, true)]
    [InlineData(8, false)]
    [InlineData(9, false)]
    public void Only_items_of_myth_grade_in_the_auction_history_have_a_myth_option(int itemId, bool myth) =>
        Assert.Equal(myth ? 5 : null, new AuctionHistory { itemId = itemId, mythOptSkillId1 = 5 }.GetItem().mythOpt?.skillId1);
}
