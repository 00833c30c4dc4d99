/*
 * Hands made-up replies to the client, through Receive or straight to a handler of Bags, without a
 * request to the server. The server's records do not follow such a reply, so most results are
 * checked on the client alone. AssertBothSidesAgree fits where a reply must change nothing, or
 * where the server made the change itself, as in the tests of set effects.
 */
using Engine;
using LocalServer;
using VYRClient;
using VYRShareLib;

namespace ClientTests;

/// <summary>Tests the client with item replies that the local server never sends, but another server may.</summary>
public sealed class ItemReplyTests : ItemGame
{
    /// <summary>
    /// The test framework creates a new instance for each test and each data row, so each starts
    /// with a fresh entry.
    /// </summary>
    public ItemReplyTests() => Enter();

    /// <summary>
    /// The second argument is what remains, not what was used. Starting from 5, a reply of 5
    /// reports no change, 7 raises the count, and -3 is taken as 0.
    /// </summary>
    [Theory]
    [InlineData(5, 5, false)]
    [InlineData(7, 7, true)]
    [InlineData(2, 2, true)]
    [InlineData(0, 0, true)]
    [InlineData(-3, 0, true)]
    public void UsedItem_sets_the_remaining_count_of_a_stack(long remaining, long expected, bool isChange)
    {
        var stack = Stage.Give(Potion, 5)!;
        Assert.Equal(isChange, Bags.UsedItem(stack.mId, remaining));
        Assert.Equal(expected, Bags.GetBackpackItemCount(Potion));
    }

    [Fact]
    public void SC_ItemDrop_can_take_part_of_a_stack()
    {
        var stack = Stage.Give(Potion, 10)!;

        Bags.ProcessPacket_ItemDrop(new SC_ItemDrop { attackerName = "Rogue", dropItemList = [new Item { mId = stack.mId, itemId = Potion, count = 3 }] });

        Assert.Equal((7, 3), (Bags.GetBackpackItemCount(Potion), Bags.GetItemHaveCount_byItemId_InventoryType(eInventoryType.PKDropBag, Potion)));
        // The tuple is evaluated from left to right, so the first call returns the name and clears
        // it, and the second finds it empty.
        Assert.Equal(("Rogue", ""), (Bags.GetKillerNameAndClear(), Bags.GetKillerNameAndClear()));
    }

    [Fact]
    public void The_name_of_another_player_is_never_read_as_markup()
    {
        // The name has the form of a markup tag, which a chat line would swallow if it were
        // inserted as it is.
        const string Name = "[url=x]";
        var stack = Stage.Give(Potion, 10)!;

        Bags.ProcessPacket_ItemDrop(new SC_ItemDrop { attackerName = Name, dropItemList = [new Item { mId = stack.mId, itemId = Potion, count = 3 }] });
        Receive(new SC_ContentsMessage { msgByItem = $"UIChatPartyMsgGetItem|{Name}|{Potion}" });

        // Strip removes what counts as markup, and the zero-width spaces that may break up a tag
        // are taken out afterwards. The name must survive in both lines, one for the drop and one
        // for the message.
        var shown = ChatManager.Instance.GetChatListData(eChatType.System)!.Select(line => Markup.Strip(line.chat).Replace("\u200B", ""));
        Assert.Equal(2, shown.Count(line => line.Contains(Name)));
    }

    [Fact]
    public void An_equipped_item_that_breaks_removes_all_its_stats()
    {
        var bare = Stats();
        var axe = Stage.Give(Axe)!;
        var scrolls = Stage.Give(1201, 2)!;
        // Only the client's record gets the reforge, and it does so before the axe is worn.
        Held(axe).reforgeId1 = 1;
        Stage.Run(() => Gear.Wear(Player, axe, eEquipSlot.WeaponTwo));
        var worn = Stats();

        // Success turns the axe into the next item id, so the later removal must take off the
        // stats of the new row and not those of the old one.
        Receive(new SC_ItemEnchant { enchantedItem_mId = axe.mId, enchantedItemId = Axe + 1, scrollItem_mId = scrolls.mId, scrollItem_Count = 1 });
        Assert.Equal(1, Held(axe).itemData!.enchantNum);
        Assert.NotEqual(worn, Stats());
        // The scroll count in a reply is what is left. It goes from 2 to 1 and here to the default
        // 0, so axe and scrolls are both gone and the bag is empty.
        Receive(new SC_ItemEnchant { result = eCommonResult.EnchantFail, enchantedItem_mId = axe.mId, scrollItem_mId = scrolls.mId });

        Assert.Equal(bare, Stats());
        Assert.Equal(0, Bags.GetCurrentInventorySize());

        static List<int> Stats() => [.. Stat.GetAllValues().Select(Me.GetCharacterAi().GetStat)];
    }

    [Fact]
    public void Unexpected_item_replies_leave_the_bag_unchanged()
    {
        Stage.Give(Potion, 5);

        Receive(new SC_ItemSalvage());
        Assert.True(Sees("UIDecompositionSuccess1"));
        // The client holds no stack 77, and the new item carries an error result, so its message
        // is shown instead of the item being added.
        Receive(new SC_ItemMoveSlot
        {
            updateItems = [new TargetItem(77, Ore, 0, eInventoryType.Warehouse)],
            newItems = [new Item { mId = 78, itemId = Ore, count = 1, result = eCommonResult.LockedItem }],
        });
        Assert.True(Sees(DataManager.Instance.GetPacketMsgTable((int)eCommonResult.LockedItem)!.LocalKey!));
        Receive(new SC_ItemLock { lockItem = new Item { mId = 79, itemLock = 1 } });
        Receive(new SC_ContentsMessage { msgByItem = "UIConfirm|Ari|no number" });

        // The server sent none of these replies and kept its state, so agreement means that the
        // client ignored their contents.
        AssertBothSidesAgree();
    }

    /// <summary>
    /// The last row mixes one piece of one grade with two of the other, and the group must still
    /// count three.
    /// </summary>
    [Theory]
    [InlineData(3011200, 3021200, 4021200)]
    [InlineData(3011300, 3021300, 4021300)]
    [InlineData(3011200, 3021300, 4021300)]
    public void Items_of_both_grades_count_for_the_set_that_they_share(params int[] pieces)
    {
        const int group = InventoryManager.SETITEM_GROUPID_GRADE_RARE;
        foreach (var piece in pieces)
            Stage.Wear(piece);
        Frames(3);
        Bags.RefreshSetItemEffects();
        Bags.GetDescTextForInfoPanel(group, out _, out var met, out _);
        Assert.Equal(3, met);
        Assert.NotNull(Me.GetCharacterAi().GetCharStatusEffect(Bags.GetAppliedStatusEffectID(group)));
    }

    [Fact]
    public void Set_effects_depend_on_the_equipped_pieces()
    {
        foreach (var shard in new[] { 6011104, 6021107, 6031105, 6041106, 6051109 })
            Stage.Wear(shard);
        Bags.RefreshSetItemEffects();
        Bags.GetDescTextForInfoPanel(InventoryManager.SETITEM_GROUPID_SHARD, out _, out var met, out var total);
        // Five of six pieces are met but give no effect, so the applied id is 0.
        Assert.Equal((5, 6, 0), (met, total, Bags.GetAppliedStatusEffectID(InventoryManager.SETITEM_GROUPID_SHARD)));

        Stage.Wear(6061105);
        Bags.RefreshSetItemEffects();

        // The sixth piece completes the set. Level 4 matches the lowest last digit among the six
        // ids, which end in 4, 7, 5, 6, 9 and 5.
        Assert.Equal((4, 7854), (Bags.GetSetItemEffectLv(InventoryManager.SETITEM_GROUPID_SHARD), Bags.GetAppliedStatusEffectID(InventoryManager.SETITEM_GROUPID_SHARD)));
        Assert.NotNull(Me.GetCharacterAi().GetCharStatusEffect(7854));
        // After a new sign-in the client has to rebuild the set effect from the worn pieces, or
        // its stats would differ from the server's.
        LogInAnew();
        AssertBothSidesAgree();

        Bags.UnEquipItem(Bags.GetFirstEquipedItemByItemID(6061105)!);
        Frames(3);
        Assert.Null(Me.GetCharacterAi().GetCharStatusEffect(7854));
        AssertBothSidesAgree();
    }
}
