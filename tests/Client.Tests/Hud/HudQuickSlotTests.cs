/*
 * Covers the way of an item into a quick slot and out of it again, through clicks, keys, drags,
 * automatic use and lost connections. Most tests fill a slot with Place, act, and then read the
 * card found by Slot, whose count label shows how much is left. Sent holds the requests of the
 * client, and so tells a use that was really asked for from a mere change on the screen. A slot's
 * isOn flag permits automatic use, or marks the loaded kind of bullets. In these tests the keys 5
 * and 6 belong to slots 1 and 2.
 */
using System.Numerics;
using Engine;
using VYRClient;
using VYRShareLib;

namespace ClientTests;

/// <summary>Tests how items get into quick slots, and how they are used, by key or automatically.</summary>
public sealed class HudQuickSlotTests : HudGame
{
    const int FalconPlume = 1015, HunterHorn = 1016;

    /// <summary>
    /// Searches the current UI on each call, so it also finds the new card after a fresh login.
    /// Single throws if no card or more than one has the index.
    /// </summary>
    static CardHudQuickSlot Slot(int index) => UI.GetUIList().OfType<CardHudQuickSlot>().Single(card => card.slotIndex == index);

    [Fact]
    public void A_potion_in_a_quick_slot_is_used_automatically_at_low_health()
    {
        EnterAlone();
        Place(2, Potion, 2, isOn: true);
        Place(5, Potion + 1, 9, isOn: true);
        // Both slots are switched on, so only the full health holds the potions back during this
        // wait.
        Seconds(1.1f);
        Assert.Empty(Sent<CS_ItemUse>());

        Stage.Life(20);
        Until(() => Slot(2).GetLabel("lbl_count") == "1", 2);
        Assert.True(Slot(2).GetUIEventObject<UICoolDown>("obj_cooldown")!.IsRunning);
        Seconds(5, 0.1f);
        // Health is still low after five seconds, but the cooldown lets neither the rest of this
        // stack nor the potion in slot 5 be used.
        Assert.Single(Sent<CS_ItemUse>());
        // Once the cooldown is over, the second and last potion is drunk. An empty stack must
        // clear the slot itself and not leave a count of 0.
        Until(() => QuickSlotManager.instance.GetQuickSlot(2) is null, 7);
        Assert.Null(Slot(2).GetItem());
    }

    [Fact]
    public void A_clicked_quick_slot_keeps_its_size()
    {
        EnterAlone();
        Press(Slot(2), "btn_click");
        Seconds(1);
        // A second after the press, an animation of the button must have come back to exactly its
        // full size.
        Assert.Equal(Vector3.One, Slot(2).GetUIEventObject("btn_click")!.Transform.LocalScale);
    }

    [Fact]
    public void Healing_potions_share_one_cooldown()
    {
        // The stronger potion needs level 15, so level 20 rules out the level as a reason for any
        // difference between the slots.
        EnterAlone(20);
        Place(2, Potion, 5, isOn: false);
        Place(3, Potion + 1, 5, isOn: false);
        Stage.Life(20);
        Press(Key.D6);
        Until(() => Slot(2).GetLabel("lbl_count") == "4", 2);
        // Only slot 2 was used, but the potion in slot 3 has to wait as well.
        Assert.All((int[])[2, 3], static index => Assert.True(Slot(index).GetUIEventObject<UICoolDown>("obj_cooldown")!.IsRunning));
    }

    [Fact]
    public void The_cooldown_of_a_potion_continues_after_a_lost_connection()
    {
        EnterAlone();
        Place(2, Potion, 5, isOn: true);
        Stage.Life(20);
        Until(() => Sent<CS_ItemUse>().Count == 1, 2);
        Frames(4);
        CutLine();
        Stage.Life(20);
        // Clears the record of sent requests. The use before the cut would otherwise be counted in
        // the last check.
        Pipe.Forget();
        // Health is low and the slot is on, so a forgotten cooldown would lead to a second request
        // within this time.
        Seconds(1.5f);
        Assert.True(Slot(2).GetUIEventObject<UICoolDown>("obj_cooldown")!.IsRunning);
        Assert.Empty(Sent<CS_ItemUse>());
    }

    [Fact]
    public void A_stack_of_potions_can_be_used_again_after_a_lost_reply()
    {
        EnterAlone();
        Place(2, Potion, 5, isOn: false);
        Stage.Life(20);
        // The server carries out the use, but its reply never arrives. The client learns of it
        // only from the state it gets after the reconnection, which is why the count is 4 below.
        Pipe.IsMute = true;
        Press(Key.D6);
        Frames(4);
        Pipe.IsMute = false;
        CutLine();
        Assert.Equal("4", Slot(2).GetLabel("lbl_count"));
        // Waits for the end of the potion's cooldown.
        Seconds(12, 0.1f);
        Press(Key.D6);
        Until(() => Slot(2).GetLabel("lbl_count") == "3", 2);
    }

    [Fact]
    public void A_potion_for_higher_levels_shows_a_message_and_is_marked_in_the_bag()
    {
        // One level below the 15 that the message names.
        EnterAlone(14);
        Place(2, Potion + 1, 5, isOn: false);
        Press(Key.D6);
        AssertToast("UIItemNotEnoughLevel", 15);
        var bag = UIManager.Open<PopupInventory>()!;
        Seconds(0.5f);
        Assert.True(bag.GetCard_byItemMId(Slot(2).GetItem()!.mId)!.GetVisible("spr_nouse"));
    }

    [Fact]
    public void A_quick_slot_key_uses_the_item_in_its_slot()
    {
        EnterAlone();
        Place(2, Potion, 3, isOn: false);
        Stage.Life(20);
        // Slots 1 and 3 are empty. The key of one and a click on the other must do nothing, and
        // above all not open the bag, as the last line checks.
        Press(Key.D5);
        Press(Slot(3), "btn_click");
        // A held attack key does not block the potion's key.
        Input.FeedKey(Key.E, down: true);
        Press(Key.D6);
        Input.FeedKey(Key.E, down: false);
        Until(() => Slot(2).GetLabel("lbl_count") == "2", 2);
        Assert.False(UIManager.IsShown<PopupInventoryQuickSlot>());
    }

    [Fact]
    public void An_item_dragged_out_of_the_bag_lies_in_the_slot_where_it_is_let_go()
    {
        EnterAlone();
        var potion = Stage.Give(Potion, 3)!;
        var ore = Stage.Give(1301, 2)!;
        var bag = UIManager.Open<PopupInventory>()!;
        Seconds(1);
        Drag(potion, 3);
        Until(() => Slot(3).GetItem()?.mId == potion.mId, 1);
        Drag(potion, 1);
        // The same potion is dragged again, so it has to move: slot 3 must lose it when slot 1
        // gets it.
        Until(() => Slot(1).GetItem()?.mId == potion.mId && Slot(3).GetItem() is null, 1);
        Drag(ore, 2);
        // Ore cannot be used from a quick slot, so the drop is refused with a message and the slot
        // stays empty.
        Assert.Equal((Text("Result_NotQuickSlotUseItem"), null), (ToastMessage, Slot(2).GetItem()));

        void Drag(Item item, int slot)
        {
            var card = bag.GetCard_byItemMId(item.mId)!.Object;
            var from = CenterOf(card);
            var to = CenterOf(Slot(slot).Object);
            // The pointer travels in steps with the button held and one frame for each, so that
            // the UI sees a drag begin and move. The release at the target then decides which slot
            // gets the item.
            foreach (var share in new[] { 0, 0.1f, 0.5f, 0.9f, 1 })
            {
                Input.FeedTouch(Touch.LeftButton, System.Numerics.Vector2.Lerp(from, to, share), down: true);
                Frames(1);
            }
            Input.FeedTouch(Touch.LeftButton, to, down: false);
            Frames(2);
        }
    }

    [Fact]
    public void Only_filled_quick_slots_show_their_key_and_none_while_they_are_edited()
    {
        EnterAlone();
        Place(2, Potion, 3, isOn: false);
        Assert.Equal([false, true], KeysOf(1, 2));
        Click("btn_manage");
        Seconds(1);
        // A change of the item during editing refreshes the card, which must not bring its key
        // back.
        Place(2, Potion + 1, 3, isOn: false);
        Assert.Equal([false, false], KeysOf(1, 2));
        Click("btn_manage_edit");
        Seconds(1);
        Assert.Equal([false, true], KeysOf(1, 2));

        static bool[] KeysOf(params int[] slots) => [.. slots.Select(static slot => Slot(slot).GetVisible("obj_key"))];
    }

    [Theory]
    [InlineData(SpeedPotion)]
    [InlineData(FalconPlume)]
    [InlineData(HunterHorn)]
    public void A_buff_item_is_used_automatically_in_town_only_if_the_option_is_on(int itemId)
    {
        Enter(new Showcase.Hero { Level = 12 });
        Place(1, itemId, 5, isOn: true);
        Seconds(3, 0.1f);
        // The slot is switched on, so only the option, still off here, prevents the use.
        Assert.Empty(Sent<CS_ItemUse>());

        GameConfig.Account!.clientSave.useAutoBuffInTown = true;
        Seconds(5, 0.1f);
        // Exactly one of five is gone after five seconds. A second use while the effect lasts
        // would show 3.
        Assert.Equal("4", Slot(1).GetLabel("lbl_count"));
        Assert.Single(Part<WidgetHudCharacterStatus>().Object.AllInChildren<CardBuff>());
    }

    [Fact]
    public void A_buff_potion_is_not_used_automatically_after_a_revival_in_a_camp()
    {
        Enter(new Showcase.Hero { ZoneId = Meadow, Level = 12, At = new(130, 198) });
        Stage.EmptyZone();
        Place(1, SpeedPotion, 5, isOn: true);
        // Shows first that the potion is used by itself in the open field. Without this, the
        // unchanged count at the end would prove nothing.
        Until(() => Slot(1).GetLabel("lbl_count") == "4", 3);
        Stage.Die();
        Frames(3);
        ZonePacketHandler.SendZoneMySpawn(eSpawnType.UserSpotSpawn, 0);
        Until(() => !Me.GetCharacterAi().IsDead(), 3);
        Seconds(3, 0.1f);
        Assert.Equal(eZoneAreaType.Basecamp, ZonePlayer.Instance.PCAreaType);
        Assert.Equal("4", Slot(1).GetLabel("lbl_count"));
    }

    [Fact]
    public void Only_one_kind_of_bullets_is_loaded_and_each_attack_uses_one()
    {
        const int axe = 2111400;
        EnterAlone(30);
        Stage.Give(axe);
        InventoryManager.instance.EquipItem(ItemUtil.GetItembyItemId(axe, eInventoryType.Backpack)!);
        Place(1, FireBullet, 100_000, isOn: false);
        Place(2, IceBullet, 50, isOn: false);
        // The label shows at most five digits: 100,000 appears as "99999+".
        Assert.Equal("99999+", Slot(1).GetLabel("lbl_count"));
        Press(Slot(1), "btn_click");
        Press(Slot(2), "btn_click");
        // Clicking slot 2 loads its bullets and must unload those in slot 1.
        Assert.Equal([false, true], new[] { 1, 2 }.Select(index => Slot(index).GetQuickSlot().isOn));

        ZonePlayer.Instance.Pick(Meet(Slime, 0, 1.5f), isAuto: false, isInteraction: false);
        Press(Buttons, "btn_attack");
        Until(() => Slot(2).GetLabel("lbl_count") != "50", 5);
        ZonePlayer.Instance.StopPCAction();
        // A shot may still be under way when the attack stops. The count is read only after it has
        // settled, or it could differ from the one after the login.
        Seconds(2);
        var left = Slot(2).GetLabel("lbl_count");
        LogInAnew();
        Assert.Equal(left, Slot(2).GetLabel("lbl_count"));
    }

    [Fact]
    public void The_last_bullet_clears_its_quick_slot_on_client_and_server()
    {
        const int axe = 2111400;
        EnterAlone(30);
        Stage.Give(axe);
        InventoryManager.instance.EquipItem(ItemUtil.GetItembyItemId(axe, eInventoryType.Backpack)!);
        Place(1, FireBullet, 1, isOn: true);
        ZonePlayer.Instance.Pick(Meet(Elite, 0, 1.5f), isAuto: false, isInteraction: false);
        Press(Buttons, "btn_attack");
        Seconds(4);
        // The first check reads the character's record on the server and the second the client's
        // own map. A slot left in only one of them would come back or vanish at the next login.
        Assert.Empty(Player.Character.QuickSlots);
        Assert.Empty(QuickSlotManager.instance.GetQuickSlotMap());
    }

    /// <summary>
    /// The second value is the item that already lies in the target slot, and 0 leaves that slot
    /// empty.
    /// </summary>
    [Theory]
    [InlineData(Potion, 0)]
    [InlineData(Potion, Potion + 1)]
    [InlineData(FireBullet, IceBullet)]
    public void An_item_moved_to_another_quick_slot_is_switched_off(int itemId, int otherId)
    {
        EnterAlone(20);
        if (otherId != 0)
            Place(2, otherId, 5, isOn: true);
        Place(3, itemId, 5, isOn: true);
        Slot(2).Take(Slot(3).GetItem()!);
        Seconds(1);
        // Single also proves that just one slot is left. With the two potions, slot 2 held Potion
        // + 1 and slot 3 Potion. Afterwards slot 2 holds Potion, switched off, and the other
        // potion has no slot.
        Assert.Equal((2, itemId, false), Player.Character.QuickSlots.Select(static slot => (slot.slotIndex, slot.itemId, slot.isOn)).Single());
        Assert.Equal((itemId, false, null), (Slot(2).GetItem()?.itemId, Slot(2).GetQuickSlot().isOn, Slot(3).GetItem()));
    }

    /// <summary>
    /// The three ways to close are the button that ends editing, the bag's own close button and,
    /// for null, the back key.
    /// </summary>
    [Theory]
    [InlineData("btn_manage_edit")]
    [InlineData("PopupInventoryQuickSlot/btn_close")]
    [InlineData(null)]
    public void Closing_the_quick_slot_bag_ends_the_editing_of_quick_slots(string? button)
    {
        EnterAlone();
        Click("btn_inventory");
        Click("btn_manage");
        Assert.False(UIManager.IsShown<PopupInventory>());
        Assert.True(UIManager.IsShown<PopupInventoryQuickSlot>());
        if (button is null)
            PressBack();
        else
            Click(button);
        // The normal bag was open before, but closing the other one must not bring it back.
        Assert.False(UIManager.IsShown<PopupInventory>());
        Assert.False(UIManager.IsShown<PopupInventoryQuickSlot>());
        Assert.True(Part<WidgetHudQuickSlot>().GetVisible("btn_manage"));
        Assert.False(Part<WidgetHudQuickSlot>().GetVisible("btn_manage_edit"));
    }

    [Fact]
    public void New_loot_keeps_the_item_selected_for_a_quick_slot()
    {
        EnterAlone();
        var potion = Stage.Give(Potion, 3)!;
        Click("btn_manage");
        Seconds(1);
        Press(Part<PopupInventoryQuickSlot>().GetCard_byItemMId(potion.mId)!.Object);
        Seconds(1);
        // New loot changes the bag's content while a card is selected. The selection must survive,
        // since the next click on a slot uses it.
        Stage.Give(Potion + 1);
        Seconds(1);
        Press(Slot(3), "btn_click");
        Until(() => Slot(3).GetItem()?.mId == potion.mId, 1);
    }

    [Fact]
    public void The_pages_of_quick_slots_turn_in_a_circle()
    {
        EnterAlone();
        var place = CenterOf(Slot(1).Object);
        // Each page has four slots, so the pages begin with slots 1, 5 and 9, and the third click
        // leads back to slot 1.
        foreach (var first in new[] { 5, 9, 1 })
        {
            Click("btn_nextSlot");
            Assert.Equal(first, UI.GetUIList().OfType<CardHudQuickSlot>().Where(card => card.Object.ActiveInHierarchy).Min(card => card.slotIndex));
            Assert.Equal(place, CenterOf(Slot(first).Object));
        }
    }

    /// <summary>
    /// Gives the item first and only then puts it in the slot, since the slot names it by its id
    /// and shows the count from the bag. The frames let the client take in both changes before a
    /// test reads the card.
    /// </summary>
    void Place(int slot, int itemId, int count, bool isOn)
    {
        Stage.Give(itemId, count);
        Stage.Slot(slot, itemId, isOn ? 1 : 0);
        Frames(3);
    }
}
