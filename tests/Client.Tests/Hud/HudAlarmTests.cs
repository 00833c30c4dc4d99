/*
 * Drives the client's HUD while Stage hands out items, quests and levels on the local server. An
 * alarm arises in two ways: a real gain through Stage.Give, or a direct call of AddAlarm. Cards
 * are shown one after the other, so several tests first wait until IsAlarmActive is false, as a
 * leftover card would be mistaken for the expected one. Waits with Until, Frames or Seconds stand
 * between an action and its check, because the server's answer and the screen both need time.
 */
using Engine;
using VYRClient;
using VYRShareLib;
using static VYRClient.AlarmManager.eAlarmType;

namespace ClientTests;

/// <summary>Tests when the HUD shows alarms, offers to equip new items, and badges on buttons.</summary>
public sealed class HudAlarmTests : HudGame
{
    /// <summary>Axe from the last quest of the story's first chapter, better than the hero's equipped weapon.</summary>
    const int BetterAxe = 2111200;

    /// <summary>Axe for heroes of a far higher level.</summary>
    const int MythAxe = 2111600;
    /// <summary>
    /// The ring tests rely on GoldenRing being stronger than CopperRing and SilverRing. Small
    /// offsets name further rings of a kind, and SilverRing + 1 and + 3 both rank above the plain
    /// SilverRing.
    /// </summary>
    const int CopperRing = 4021100, SilverRing = 4021200, GoldenRing = 4021300, MithrilRing = 4021400;

    static AlarmManager Alarms => AlarmManager.instance;

    [Fact]
    public void Equal_alarms_of_one_type_are_merged_and_all_are_removed_in_the_lobby()
    {
        EnterAlone();
        Alarms.AddAlarm(new(QuestReward, 5000, 1));
        Alarms.AddAlarm(new(QuestReward, 5000, 1));
        Alarms.AddAlarm(new(AchievementReward, 7000, 1));
        Alarms.AddAlarm(new(ItemGain, 0, 1));
        Alarms.DeleteAlarm(AchievementReward, 7000);
        // The two equal alarms, each with a count of 1, have become a single one with a count of
        // 2.
        Assert.Equal(2, Assert.Single(Alarms.GetAlarm(QuestReward)).count);
        Assert.False(HasDot(Buttons, "btn_inventory"));

        // A click on a badge presses the button below it.
        Press(UIBadgeManager.Instance.GetBadgeCard(Buttons.GetUIEventObject<Widget>("btn_dashboard"))!.Object);
        Frames(10);
        Assert.True(HasDot(Part<WidgetMenu>(), "btn_quest"));
        Click("btn_lobby");
        Answer(PopUpMessageBox.ePopupResult.Ok);
        Until(() => ScreenQuery.Objects("btn_start").Exists(ScreenQuery.CanBePressed));
        Assert.Empty(Alarms.GetAlarm(None));
    }

    [Fact]
    public void A_better_item_is_offered_after_an_alarm_that_cannot_be_shown()
    {
        EnterAlone(40);
        Stage.Give(Potion, 5);
        Alarms.AddAlarm(new(ItemGain, 900, 1, new Item { itemId = Potion, count = 1 }, popupOpen: true));
        Assert.False(Part<PopupHudAlarm>().GetVisible("btn_ok"));
        // This alarm has no object to show. It must be passed over, or the axe behind it in the
        // queue would never be offered.
        Alarms.AddAlarm(new(PartyRecommand, 1, 0, obj: null, popupOpen: true));
        Stage.Give(BetterAxe);
        Assert.True(HasDot(Buttons, "btn_inventory"));

        Until(() => Sees("UIEquipItem"), 7);
        Click("PopupHudAlarm/btn_ok");
        Until(() => InventoryManager.instance.GetInventory(eInventoryType.Equip).Values.Any(item => item.itemId == BetterAxe));
        Assert.False(AlarmPopupManager.instance.IsAlarmActive());
    }

    [Fact]
    public void An_offered_item_can_be_equipped_for_three_seconds_after_a_new_quests_popup_has_closed()
    {
        const int questWithPopup = 10051;
        EnterAlone(40);
        Until(() => !AlarmPopupManager.instance.IsAlarmActive(), 20);
        Stage.Give(BetterAxe);
        Stage.Give(SilverRing);
        Stage.GiveQuest(questWithPopup);
        Until(UIManager.IsShown<PopupHudQuestNew>);
        // Five seconds are longer than a card stays open. The axe is still offered afterwards, so
        // its time must not run while the quest popup is shown.
        Seconds(5, 0.1f);
        Click("btn_quest_accept");
        // With 2.5 of the three seconds gone since the popup closed, the button must still work.
        Seconds(2.5f, 0.1f);
        Click("PopupHudAlarm/btn_ok");
        Until(() => InventoryManager.instance.GetEquipItemId(eEquipSlot.WeaponTwo) == BetterAxe);
        // The next alarm closes by itself.
        Assert.Equal(ItemUtil.GetItemName(SilverRing), Part<PopupHudAlarm>().GetLabel("lbl_name"));
        Seconds(3, 0.1f);
        Assert.False(AlarmPopupManager.instance.IsAlarmActive());
    }

    [Fact]
    public void Cards_of_new_items_appear_one_after_the_other_and_cover_no_buttons()
    {
        EnterAlone(40);
        Until(() => !AlarmPopupManager.instance.IsAlarmActive(), 20);
        UIManager.Open<WidgetHudChatExpand>();
        Stage.Give(BetterAxe);
        Stage.Give(SilverRing);
        Frames(8);
        Assert.Equal(ItemUtil.GetItemName(BetterAxe), Part<PopupHudAlarm>().GetLabel("lbl_name"));
        // The widths give the screen ratios 16:9, 16:10 and 4:3 at a height of 1080. The card is
        // measured again for each, after a few frames in which the layout can follow the new size.
        foreach (var width in (int[])[1920, 1728, 1440])
        {
            Screen.SetSize(width, 1080);
            Frames(3);
            var card = AreaOf(Part<PopupHudAlarm>().GetUIEventObjectMust<Widget>("obj_item"));
            Widget[] others =
            [
                UIManager.Open<PopupLevelupState>()!.GetComponent<Widget>()!,
                Part<WidgetHudChatExpand>().GetComponent<Widget>()!, Part<WidgetHudQuickSlot>().GetComponent<Widget>()!, Part<WidgetHudBtn>().GetUIEventObjectMust<Widget>("btn_counter"),
                .. Enumerable.Range(1, 4).Select(static slot => Part<WidgetHudSkill>().GetUIEventObjectMust<Widget>($"btn_skill{slot}")),
            ];
            Assert.DoesNotContain(others, other => card.Overlaps(AreaOf(other)));
        }
        // The card of the axe closes after its three seconds and makes room for that of the ring.
        Seconds(3, 0.1f);
        Assert.Equal(ItemUtil.GetItemName(SilverRing), Part<PopupHudAlarm>().GetLabel("lbl_name"));
        Seconds(3, 0.1f);
        Assert.False(AlarmPopupManager.instance.IsAlarmActive());
    }

    [Fact]
    public void An_item_that_left_the_bag_before_its_alarm_is_shown_without_the_equip_button()
    {
        EnterAlone(40);
        Until(() => !AlarmPopupManager.instance.IsAlarmActive(), 20);
        Stage.Give(BetterAxe);
        Stage.Give(SilverRing);
        Frames(8);
        // The axe's card is still open, so the ring is gone before its own alarm gets its turn.
        // The card must then appear without an offer that could not be carried out.
        Stage.Take(SilverRing);
        Until(() => Part<PopupHudAlarm>().GetLabel("lbl_name") == ItemUtil.GetItemName(SilverRing), 5);
        Assert.False(Part<PopupHudAlarm>().GetVisible("btn_ok"));
    }

    [Fact]
    public void An_item_of_another_class_is_not_marked_as_better()
    {
        const int Bow = 9013;
        EnterAlone(40);
        Stage.Give(Bow);
        Frames(8);
        var bow = ItemUtil.GetItembyItemId(Bow, eInventoryType.Backpack)!;
        // Added by hand with popupOpen, so that a card surely appears. The test is about its
        // content: neither the equip button nor the spr_up mark may show.
        Alarms.AddAlarm(new(ItemGain, bow.mId, 1, bow, popupOpen: true));
        Until(() => UIManager.Shown<PopupHudAlarm>() != null, 7);
        Assert.False(Part<PopupHudAlarm>().GetVisible("btn_ok"));
        Assert.False(Part<PopupHudAlarm>().Object.GetInChildren<CardItem>()!.GetVisible("spr_up"));
    }

    /// <summary>
    /// A right of 0 leaves that slot empty, and then even the weaker SilverRing is put there beside
    /// a GoldenRing. With both slots filled the weaker ring makes room: SilverRing on the left and
    /// GoldenRing on the right with a new MithrilRing give MithrilRing and GoldenRing.
    /// </summary>
    [Theory]
    [InlineData(GoldenRing, 0, SilverRing, GoldenRing, SilverRing)]
    [InlineData(GoldenRing, CopperRing, SilverRing, GoldenRing, SilverRing)]
    [InlineData(GoldenRing, SilverRing, MithrilRing, GoldenRing, MithrilRing)]
    [InlineData(SilverRing, GoldenRing, MithrilRing, MithrilRing, GoldenRing)]
    [InlineData(SilverRing + 3, SilverRing, SilverRing + 1, SilverRing + 3, SilverRing + 1)]
    public void A_new_ring_goes_to_the_empty_slot_or_replaces_the_weaker_ring(int left, int right, int found, int leftAfter, int rightAfter)
    {
        EnterAlone(40);
        Stage.Wear(left);
        if (right != 0)
        {
            var second = Stage.Give(right)!;
            // The slot is named here, so that each row gets its rings exactly on the sides it
            // lists.
            Stage.Run(() => LocalServer.Gear.Wear(Player, second, eEquipSlot.Ring_R));
        }
        WearFound(found);
        Assert.Equal((leftAfter, rightAfter), (InventoryManager.instance.GetEquipItemId(eEquipSlot.Ring_L), InventoryManager.instance.GetEquipItemId(eEquipSlot.Ring_R)));
    }

    /// <summary>
    /// The reforged ring is always the right one and must stay. In the second row it is a
    /// SilverRing, yet the plain GoldenRing is replaced; in the third both rings are the same, so
    /// only the reforging can decide.
    /// </summary>
    [Theory]
    [InlineData(SilverRing + 1, SilverRing, SilverRing + 2)]
    [InlineData(GoldenRing, SilverRing, GoldenRing + 1)]
    [InlineData(GoldenRing, GoldenRing, MithrilRing)]
    public void A_new_ring_replaces_a_plain_ring_before_a_reforged_one(int left, int right, int found)
    {
        EnterAlone(40);
        Stage.Wear(left);
        var reforged = Stage.Give(right)!;
        Stage.Run(() =>
        {
            reforged.reforgeId1 = 56;
            reforged.reforgeId2 = 57;
            reforged.reforgeId3 = 58;
            reforged.reforgeId4 = 59;
            LocalServer.Gear.Wear(Player, reforged, eEquipSlot.Ring_R);
        });
        WearFound(found);
        Assert.Equal(found, InventoryManager.instance.GetEquipItemId(eEquipSlot.Ring_L));
        Assert.True(LocalServer.Gear.IsWorn(Player, reforged));
    }

    /// <summary>
    /// Equips through the client, whose choice of slot is what the ring tests check. The frames
    /// before it let the item reach the client's backpack, as the lookup would find nothing
    /// earlier; those after it let the change come back.
    /// </summary>
    void WearFound(int itemId)
    {
        Stage.Give(itemId);
        Frames(3);
        InventoryManager.instance.EquipItem(ItemUtil.GetItembyItemId(itemId, eInventoryType.Backpack)!);
        Frames(8);
    }

    [Fact]
    public void A_ring_that_would_lower_the_heros_health_is_not_offered()
    {
        EnterAlone(40);
        Stage.Wear(MithrilRing);
        var second = Stage.Give(SilverRing + 7)!;
        Stage.Run(() => LocalServer.Gear.Wear(Player, second, eEquipSlot.Ring_R));
        // The second ring raised an alarm of its own, and its equip button would be taken for that
        // of the GoldenRing.
        Until(() => !AlarmPopupManager.instance.IsAlarmActive(), 20);
        var before = Player.Actor.Record.maxHP;
        Stage.Give(GoldenRing);
        // Waits up to 60 * 0.1 = 6 seconds for an offer. None has to come, but if one does, it is
        // accepted, and the health must be the same as before in both cases.
        for (var i = 0; i < 60 && !Sees("UIEquipItem"); i++)
            Frames(1, 0.1f);
        if (Sees("UIEquipItem"))
            Click("PopupHudAlarm/btn_ok");
        Frames(8);
        Assert.Equal(before, Player.Actor.Record.maxHP);
    }

    [Fact]
    public void A_weaker_sword_is_not_offered_in_place_of_a_two_handed_axe()
    {
        const int Axe = 2111200, Sword = 1011100;
        EnterAlone(20);
        Stage.Wear(Axe);
        Until(() => !AlarmPopupManager.instance.IsAlarmActive(), 20);
        Stage.Give(Sword);
        Frames(8);
        var sword = ItemUtil.GetItembyItemId(Sword, eInventoryType.Backpack)!;
        Alarms.AddAlarm(new(ItemGain, sword.mId, 1, sword, popupOpen: true));
        Until(() => UIManager.Shown<PopupHudAlarm>() != null, 7);
        Assert.False(Sees("UIEquipItem"));
        Assert.False(Part<PopupHudAlarm>().Object.GetInChildren<CardItem>()!.GetVisible("spr_up"));
    }

    [Fact]
    public void A_new_item_for_higher_levels_is_shown_without_the_equip_button()
    {
        EnterAlone();
        Stage.Give(MythAxe);
        Until(() => UIManager.Shown<PopupHudAlarm>() != null, 7);
        Assert.False(Sees("UIEquipItem"));
    }

    [Fact]
    public void A_new_item_can_be_equipped_as_soon_as_the_hero_reaches_its_level()
    {
        EnterAlone();
        Stage.Give(MythAxe);
        Until(() => UIManager.Shown<PopupHudAlarm>() != null);
        Assert.False(Sees("UIEquipItem"));
        // The card is already open without its button when the level rises, so it has to be
        // refreshed while it is shown.
        Stage.Level(DataManager.Instance.GetItemData(MythAxe)!.itemLevel);
        Frames(8);
        Click("PopupHudAlarm/btn_ok");
        Until(() => InventoryManager.instance.GetEquipItemId(eEquipSlot.WeaponTwo) == MythAxe);
    }

    [Fact]
    public void A_menu_dot_shared_by_several_notifications_stays_until_all_are_read()
    {
        EnterAlone();
        // The shop and the unspent stat points can also put a dot on the menu button, so both are
        // silenced first.
        BMShopManager.instance.TurnOffCheckNewItem();
        Alarms.DeleteAlarm(StatUpEnable);
        var announce = AnnounceManager.Instance;
        Click("btn_dashboard");
        var menu = Part<WidgetMenu>();
        eZoneContentsNotifyType[] kinds = [eZoneContentsNotifyType.Mail, eZoneContentsNotifyType.Guild, eZoneContentsNotifyType.GuildApproval];
        Receive(new SC_ZoneContentsNotify { contentsDic = kinds.ToDictionary(kind => kind, _ => 2) });
        // Three kinds with a count of 2 each make 6; __MAX__ asks for the total of all kinds.
        Assert.Equal(6, announce.GetAnnounce(eZoneContentsNotifyType.__MAX__));
        foreach (var kind in kinds)
        {
            Assert.True(HasDot(Buttons, "btn_dashboard"));
            Assert.True(HasDot(menu, "btn_guild"));
            // GuildApproval is removed last, so the guild button keeps its dot through every
            // round, even when the entry for Guild is gone.
            announce.RemoveAnnounce(kind);
        }
        Assert.False(HasDot(Buttons, "btn_dashboard"));
        Assert.False(HasDot(menu, "btn_guild"));
        Assert.False(HasDot(menu, "btn_mail"));

        // Counts that would overflow stay at the maximum.
        for (var i = 0; i < 2; i++)
            Receive(new SC_ZoneContentsNotify { contentsDic = kinds.ToDictionary(kind => kind, _ => int.MaxValue) });
        Assert.Equal(int.MaxValue, announce.GetAnnounce(eZoneContentsNotifyType.__MAX__));
    }

    [Fact]
    public void The_character_status_in_the_top_bar_does_not_replace_that_of_the_HUD()
    {
        EnterAlone();
        var own = UIManager.Find<WidgetHudCharacterStatus>();
        var owner = UIManager.Find<WidgetHudHold>()!;
        // The bar brings a second widget of the same type. The HUD must go on finding its own one
        // and updating it after the bar is deleted.
        var bar = PopupTopbar.SetTopBar("Title", owner.ID, showMenuTab: false, eWebGuideType.None, flushMemory: false, deleteOwner: false)!;
        var small = bar.GetInChildren<WidgetHudCharacterStatus>()!;
        Frames(2);
        Assert.Equal("12", small.GetLabel("lbl_level1"));
        Assert.Equal(CenterOf(bar.GetUIEventObject("obj_myorder")!.Object), CenterOf(small.GetUIEventObject("obj_corner")!.Object));
        UI.DeleteUI(bar.ID);
        // Gold and an effect make the HUD refresh after the deletion, which would fail here if it
        // still held on to the deleted widget.
        Stage.Give(DataManager.Instance.GetConfigConstatant().goldItemId, 1234567);
        Stage.Effect(7301);
        Assert.Same(own, UIManager.Find<WidgetHudCharacterStatus>());
        Assert.Equal("1,234,567", Assert.Single(UI.GetUIList().OfType<WidgetHudCurrency>()).GetLabel("lbl_gold"));
    }
}
