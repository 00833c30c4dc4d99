/*
 * Plays item upgrades (enchanting, reforging, shard enchanting and changing a myth skill) on a
 * client and a local server together and checks that both end in the same state. A test gives or
 * wears items on the server through Stage, lets frames pass so that the client learns of them, and
 * then either presses its way through a window with Open, Choose, Attempt and Reveal or sends the
 * request itself with Send. The static DefaultSelect fields of the windows preselect an item or
 * material, so tests set them before the window opens. They outlive a window, which several tests
 * check.
 */
using System.Numerics;
using Engine;
using LocalServer;
using VYRClient;
using VYRShareLib;

namespace ClientTests;

public sealed class UpgradeTests : ItemGame
{
    /// <summary>
    /// Adding to the id of an enchantable item gives its enchant level, so Axe + 3 is the axe at +3
    /// and Shard + 5 the shard at +5. The expected results below rely on this.
    /// </summary>
    const int Scroll = 1201, ArmourScroll = 1202, ShardScroll = 1205, Cursed = 1213, StoneOfTwo = 1216, TemperOfTwo = 1217, Shard = 6011100, MythAxe = 2111600;
    const int WeaponWard = 1221, ArmourWard = 1206;

    /// <summary>
    /// xUnit creates a new instance for each test case, so every case enters the game anew before
    /// its body runs.
    /// </summary>
    public UpgradeTests() => Enter();

    /// <summary>
    /// The first Choose(cursed) must have no effect, because another scroll is already selected.
    /// The three attempts then use up all three scrolls and raise the axe from +0 to +3. After that
    /// no scroll may be selected, least of all the cursed one. Chosen again, the cursed scroll does
    /// work and lowers the axe to +2.
    /// </summary>
    [Fact]
    public void A_cursed_scroll_that_could_not_be_selected_is_not_used_later()
    {
        var axe = Stage.Wear(Axe);
        var scrolls = Stage.Give(Scroll, 3);
        var cursed = Stage.Give(Cursed);
        Frames(3);
        WindowEnchant.DefaultSelectItem = Held(axe).Clone();
        Open(UIName.WINDOW_ENCHANT);
        Choose(scrolls);
        Choose(cursed);
        for (var i = 0; i < 3; i++)
            Attempt("btn_enchant", asks: false);
        Assert.Equal(Axe + 3, axe.itemId);
        Assert.Null(WindowEnchant.DefaultSelectScroll);
        Choose(cursed);
        Attempt("btn_enchant", asks: false);
        Assert.Equal(Axe + 2, axe.itemId);
        AssertBothSidesAgree();
    }

    [Fact]
    public void The_skill_of_a_myth_weapon_lasts_as_long_as_its_text_says()
    {
        const int Slime = 1001, Fury = 1022;
        var axe = Stage.Give(MythAxe)!;
        var foe = Stage.Spawn(Slime);
        Stage.Run(() =>
        {
            // A chance of 100 makes the skill trigger on a hit, so the ten hits below trigger it
            // repeatedly. The effect must still last only 5 to 10, so the durations may not add
            // up.
            axe.mythOpt = new() { itemId = MythAxe, skillId1 = Fury, skillValue1 = 100 };
            Gear.Wear(Player, axe, axe.Row.equipSlot);
            for (var i = 0; i < 10; i++)
                Stage.Server.Fight.ApplyHit(Player.Actor, foe, new ActionResult());
        });
        Frames(10);
        Assert.InRange(Me.GetCharacterAi().GetStatusEffectList().Find(static effect => effect.statusEffectId == Fury)!.timeDuration, 5, 10);
    }

    [Fact]
    public void The_sort_orders_of_the_enchant_window_open_in_front_of_its_list_but_not_during_an_attempt()
    {
        var window = (WindowEnchant)Open(UIName.WINDOW_ENCHANT);
        Click("WindowEnchant/btn_sort");
        Click("btn_sortType2_2");
        Assert.Empty(ScreenQuery.Objects("btn_sortType2_2"));

        // An attempt blocks the whole window, also the sort button.
        var sort = window.Object.GetInChildren<CardItemSort>()!.GetUIEventObject("btn_sort")!.Object;
        Assert.True(UIEvents.CanBePressed(sort));
        // Shows the blocker by hand in place of a real attempt, so the test controls when the
        // window is blocked and needs no reply from the server.
        window.SetVisible("obj_block", true);
        Pass(0.1f);
        Assert.False(UIEvents.CanBePressed(sort));
    }

    [Fact]
    public void An_empty_list_in_the_enchant_window_shows_the_reason()
    {
        // Starting clothes, such as the tunic, cannot be enchanted.
        Stage.Give(Tunic);
        Stage.Give(Axe);
        var window = (WindowEnchant)Open(UIName.WINDOW_ENCHANT);
        // Each tab is empty for a different reason: the armour tab has only the tunic, which does
        // not fit, no accessory is owned at all, and there is no scroll.
        foreach (var (tab, reason) in new[] { (WindowEnchant.eEnchantTab.Armor, "Upgrade_NoneFit"), (WindowEnchant.eEnchantTab.Accessary, "Upgrade_Empty"), (WindowEnchant.eEnchantTab.Scroll, "Upgrade_NoScroll") })
        {
            // Goes back to the weapon tab first, where the axe keeps the list filled. This proves
            // that the reason seen afterwards belongs to the tab under test and was not left over
            // from the previous one.
            window.ChangeEnchantTab(WindowEnchant.eEnchantTab.Weapon);
            Pass(0.2f);
            Assert.False(window.GetVisible("obj_empty"));
            window.ChangeEnchantTab(tab);
            Pass(0.2f);
            Assert.True(Sees(reason), reason);
        }
    }

    /// <summary>
    /// Selects the interruption: Journey travels to another map, Fall lets the character die, and
    /// CutLine breaks the connection for a while.
    /// </summary>
    public enum Call { Journey, Fall, CutLine }

    /// <summary>Interrupts an upgrade before its request, after the reply, or while the result waits to be revealed.</summary>
    [Theory]
    [InlineData(UIName.WINDOW_ENCHANT, Call.Journey, 0.3f)]
    [InlineData(UIName.WINDOW_ENCHANT, Call.Journey, 4)]
    [InlineData(UIName.WINDOW_ENCHANT, Call.Fall, 1)]
    [InlineData(UIName.WINDOW_ENCHANT, Call.Fall, 4)]
    [InlineData(UIName.WINDOW_ENCHANT, Call.CutLine, 2.4f)]
    [InlineData(UIName.WIINDOW_REFORGE, Call.Fall, 1)]
    [InlineData(UIName.WIINDOW_REFORGE, Call.Journey, 4)]
    [InlineData(UIName.WIINDOW_REFORGE, Call.CutLine, 4)]
    [InlineData(UIName.WIINDOW_SHARD_ENCHANT, Call.Fall, 4)]
    [InlineData(UIName.WIINDOW_SHARD_ENCHANT, Call.Journey, 1)]
    [InlineData(UIName.WINDOW_SKILL_CHANGE, Call.Fall, 4)]
    [InlineData(UIName.WINDOW_SKILL_CHANGE, Call.CutLine, 1)]
    public void An_upgrade_window_works_again_after_an_interrupted_attempt(string path, Call call, float seconds)
    {
        // Each window gets an item it accepts and the matching material. The last arm serves the
        // skill change window, whose material is exactly the price in gems.
        var (item, material) = path switch
        {
            UIName.WINDOW_ENCHANT => (Stage.Give(Axe + 8)!, Stage.Give(Scroll)),
            UIName.WIINDOW_REFORGE => (Stage.Give(EpicAxe)!, Stage.Give(StoneOfTwo)),
            UIName.WIINDOW_SHARD_ENCHANT => (Stage.Give(Shard + 5)!, Stage.Give(ShardScroll)),
            _ => (Stage.Give(MythAxe)!, Stage.Give(Gems, (int)ServerTables.Constants.mythSkillChangePrice)),
        };
        Frames(3);
        // Both fields are written in every case, with null for the other windows, because a static
        // selection from an earlier test would otherwise remain.
        WindowEnchant.DefaultSelectScroll = path == UIName.WINDOW_ENCHANT ? Held(material) : null;
        WindowReforge.DefaultSelectedStone = path == UIName.WIINDOW_REFORGE ? Held(material) : null;
        Open(path);
        Choose(item);
        Click(path == UIName.WIINDOW_REFORGE ? "btn_refine" : "btn_enchant");
        Click("btn_ok2");
        Pass(seconds);
        if (call == Call.Journey)
            Play(Stage.Travel(Forest));
        else if (call == Call.CutLine)
            CutLine(away: 2);
        else
            Stage.Die();
        // Gives the delayed steps of the interrupted attempt time to run, so that a late one which
        // locks or reopens something is caught by the checks below.
        Pass(4);
        Assert.False(UI.IsLockStack());
        Assert.False(UI.IsShow(path));
        Assert.False(Open(path).GetVisible("obj_block"));
        AssertBothSidesAgree();
    }

    [Fact]
    public void Closing_the_enchant_window_during_the_effect_sends_no_request()
    {
        var axe = Stage.Give(Axe);
        var scrolls = Stage.Give(Scroll);
        Frames(3);
        WindowEnchant.DefaultSelectItem = Held(axe);
        WindowEnchant.DefaultSelectScroll = Held(scrolls);
        Open(UIName.WINDOW_ENCHANT);
        Click("btn_enchant");
        // Hides the window without letting any time pass after the click, so the effect is still
        // running. The second that follows would be enough for a delayed request to show up as a
        // changed axe or a used scroll.
        UIManager.Hide<WindowEnchant>();
        Pass(1);
        Assert.Equal((Axe, 1, false), (axe!.itemId, scrolls!.count, UI.IsLockStack()));
    }

    [Fact]
    public void The_back_key_reveals_an_enchant_result_and_then_closes_it()
    {
        var scrolls = Stage.Give(Scroll, 99);
        Item axe;
        // Repeats with a fresh +9 axe until one breaks, because only a broken axe leads to the two
        // checks after the loop. A raised or kept axe is still found on the server and starts
        // another round.
        do
        {
            axe = Stage.Wear(Axe + 9);
            Frames(3);
            WindowEnchant.DefaultSelectItem = Held(axe);
            WindowEnchant.DefaultSelectScroll = Held(scrolls);
            ((WindowEnchant)Open(UIName.WINDOW_ENCHANT)).RefreshEnchant();
            Attempt("btn_enchant");
            // The popup still names the old level here, even if the server has already raised the
            // axe to +10 or destroyed it. The first back key reveals the result and the second one
            // closes the popup.
            Assert.Contains("+9", UIManager.Find<PopupEnchantResult>()!.GetLabel("lbl_itemName"));
            UI.OnBtnBack();
            Pass(0.5f);
            Assert.True(UIManager.Find<PopupEnchantResult>()!.GetVisible("obj_result"));
            UI.OnBtnBack();
            Pass(0.5f);
            Assert.False(UIManager.IsShown<PopupEnchantResult>());
            AssertBothSidesAgree();
        }
        while (Player.FindItem(axe.mId) is not null);
        // The broken axe must no longer be selected, and the character must hold what the main
        // weapon slot now contains.
        Assert.Null(WindowEnchant.DefaultSelectItem);
        Assert.Equal(Me.GetBaseItemId(eEquipSlot.WeaponMain), Me.GetCharacterAi().weaponMainId);
    }

    [Fact]
    public void Successful_and_failed_enchants_count_for_the_daily_quest()
    {
        const int threeAttempts = 30014;
        Stage.GiveQuest(threeAttempts);
        var scrolls = Stage.Give(Scroll, 99)!;
        for (var attempts = 1; attempts <= 3; attempts++)
        {
            // A new axe in each round keeps all attempts at +0, so the level does not change the
            // conditions between rounds.
            var axe = Stage.Give(Axe)!;
            Send(new CS_ItemEnchant { enchantedItem_mId = axe.mId, scrollItem_mId = scrolls.mId });
            Assert.Equal((attempts, attempts), (Player.FindQuest(threeAttempts)!.progressCount, QuestManager.Instance.GetQuest(threeAttempts)!.progressCount));
        }
    }

    [Fact]
    public void A_rejected_shard_enchant_does_not_lock_the_window()
    {
        var shard = Stage.Give(Shard)!;
        // Two scrolls, so that after the first attempt one is left and a lack of material cannot
        // be what stops the second attempt.
        Stage.Give(ShardScroll, 2);
        Open(UIName.WIINDOW_SHARD_ENCHANT);
        Choose(shard);
        Attempt("btn_enchant", asks: false);
        AssertBothSidesAgree();
        // Locks the shard directly on the server's item after both sides were compared. The shard
        // must stay at the +1 of the first attempt, and the interface must not remain locked.
        shard.itemLock = 1;
        Attempt("btn_enchant", asks: false);
        Assert.Equal((Shard + 1, false), (shard.itemId, UI.IsLockStack()));
    }

    [Fact]
    public void A_reforge_stone_adds_options_and_a_reforge_scroll_raises_them()
    {
        var axe = Stage.Wear(EpicAxe);
        var stone = Stage.Give(StoneOfTwo);
        var temper = Stage.Give(TemperOfTwo);
        Frames(3);
        WindowReforge.DefaultSelectedItem = Held(axe);
        Open(UIName.WIINDOW_REFORGE);
        Choose(stone);
        Attempt("btn_refine");
        Reveal();
        Assert.Equal(2, Held(axe).GetReforgeRank());
        // Moves from the stone tab to the scroll tab, which has its own button, btn_enchant
        // instead of btn_refine. The stone has to come first, since a scroll raises options that
        // already exist.
        PopupMenuSide.ChangeTab(1);
        Choose(temper);
        Attempt("btn_enchant");
        Reveal();
        Assert.Equal(axe.reforgeEnchant, Held(axe).reforgeEnchant);
        // The only scroll was used up, so the window must have dropped it from its selection.
        Assert.Null(WindowReforge.DefaultSelectedEnchantScroll);
        AssertBothSidesAgree();
    }

    [Fact]
    public void A_spark_flies_from_the_stone_into_the_item_and_fades()
    {
        var axe = Stage.Wear(EpicAxe);
        var stone = Stage.Give(StoneOfTwo);
        Frames(3);
        WindowReforge.DefaultSelectedItem = Held(axe);
        var window = Open(UIName.WIINDOW_REFORGE);
        Choose(stone);
        Assert.False(window.GetVisible("spr_spark"));
        Click("btn_refine");
        Click("btn_ok2");
        // Measures the whole way from stone to item as the scale for both checks. With a distance
        // of 400, the spark has to start within 100 of the stone and come within 100 of the item
        // in 0.6 seconds. The start is checked before any time passes, because the spark then
        // moves on.
        var total = Distance("obj_refineStoneCard", "obj_itemCard");
        Assert.InRange(Distance("spr_spark", "obj_refineStoneCard"), 0, total / 4);
        Until(() => Distance("spr_spark", "obj_itemCard") < total / 4, 0.6f);
        Pass(3);
        Assert.Equal(0, window.GetUIEventObject<Sprite>("spr_spark")!.Alpha);

        float Distance(string from, string to) => Vector3.Distance(window.GetUIEventObject(from)!.Transform.Position, window.GetUIEventObject(to)!.Transform.Position);
    }

    [Fact]
    public void The_reforge_window_removes_other_items_from_its_stone_and_scroll_slots()
    {
        var potion = Stage.Give(Potion);
        Frames(3);
        // A potion is neither a stone nor a scroll, so opening the window must clear both slots.
        WindowReforge.DefaultSelectedStone = Held(potion);
        WindowReforge.DefaultSelectedEnchantScroll = Held(potion);
        Open(UIName.WIINDOW_REFORGE);
        Assert.Equal((null, null), (WindowReforge.DefaultSelectedStone, WindowReforge.DefaultSelectedEnchantScroll));
    }

    /// <summary>The upgrade window is still open while the player selects the equipped item in PopupCharacterStatus.</summary>
    [Theory]
    [InlineData(Shard, 2, "btn_enchant", UIName.WIINDOW_SHARD_ENCHANT)]
    [InlineData(EpicAxe, 1, "btn_refine", UIName.WIINDOW_REFORGE)]
    [InlineData(EpicAxe, 1, "btn_enchant", UIName.WINDOW_ENCHANT)]
    public void An_upgrade_window_opened_for_an_equipped_item_selects_that_item(int itemId, int page, string button, string path)
    {
        var seen = Stage.Give(itemId);
        // The worn item is the same kind two levels higher. The names therefore differ, and the
        // label tells which of the two is selected.
        var worn = Stage.Wear(itemId + 2);
        var scroll = Stage.Give(Scroll);
        var stone = Stage.Give(StoneOfTwo);
        Frames(3);
        // Preselects a material only for the tested window. A material of another window would stay selected, because the fields are static.
        if (path == UIName.WINDOW_ENCHANT)
            WindowEnchant.DefaultSelectScroll = Held(scroll);
        else if (path == UIName.WIINDOW_REFORGE)
            WindowReforge.DefaultSelectedStone = Held(stone);
        var window = Open(path);
        Choose(seen);
        Assert.Contains(ItemUtil.GetItemName(itemId).Trim(), window.GetLabel("lbl_itemName"));
        Click("btn_character1");
        Pass(0.5f);
        Click($"btn_page_pr{page}");
        Pass(0.6f);
        // Finds the card by mId, which identifies the single item, while itemId only gives its
        // kind and level.
        Press(UIManager.Shown<PopupCharacterStatus>()!.Object.AllInChildren<CardItem>().First(card => card.item?.mId == worn.mId).Object);
        Pass(0.3f);
        Click("PopupCharacterStatus/btn_detailinfo");
        Pass(0.3f);
        Click($"PopupDetailInfoItem/{button}");
        Pass(0.4f);
        window = UI.GetUI(path)!;
        Assert.Contains(ItemUtil.GetItemName(itemId + 2).Trim(), window.GetLabel("lbl_itemName"));
        // The enchant window stays open and keeps the selected scroll.
        if (path == UIName.WINDOW_ENCHANT)
        {
            Assert.Equal(scroll!.mId, Material());
            return;
        }
        // The item chosen earlier must leave no trace: no selected card, no name in the simple
        // label and no material. For the reforge window this means that the preselected stone was
        // dropped.
        Assert.DoesNotContain(UI.GetUIList().OfType<CardItem2>(), card => card.item?.mId == seen!.mId && card.IsSelect());
        Assert.NotEqual(ItemUtil.GetItemName(itemId).Trim(), window.GetLabel("lbl_simpleItemName")?.Trim());
        Assert.Null(Material());
        // The upgrade window must be in front with both popups gone. Otherwise the back key below
        // would close a popup instead of the window and the stack would not be empty.
        Assert.Equal((window.ID, false, false), (UI.FrontStack(), UIManager.IsShown<PopupCharacterStatus>(), UIManager.Shown<PopupDetailInfoItem>() != null));
        PressBack();
        Assert.Equal((false, 0), (UI.IsShow(path), UI.FrontStack()));

        // At most one of the two fields is set in this test, so the first that is not null is the
        // material of the tested window.
        static int? Material() => (WindowEnchant.DefaultSelectScroll ?? WindowReforge.DefaultSelectedStone)?.mId;
    }

    [Fact]
    public void An_unseen_enchant_result_does_not_replace_the_next_selected_item()
    {
        var risked = Stage.Give(EpicAxe + 7);
        var worn = Stage.Wear(EpicAxe + 2);
        var scroll = Stage.Give(Scroll, 3);
        Frames(3);
        WindowEnchant.DefaultSelectItem = Held(risked);
        WindowEnchant.DefaultSelectScroll = Held(scroll);
        Open(UIName.WINDOW_ENCHANT);
        Attempt("btn_enchant");
        Assert.True(UIManager.IsShown<PopupEnchantResult>());
        // Selects another item while the result of the risky attempt is still waiting to be
        // revealed. When that result finishes during the next two seconds, it must not write its
        // own item over this selection.
        WindowEnchant.DefaultSelectItem = Held(worn);
        UIManager.Open<WindowEnchant>();
        Pass(2);
        Assert.Equal(worn.mId, WindowEnchant.DefaultSelectItem?.mId);
    }

    [Fact]
    public void The_skill_of_a_myth_weapon_can_be_changed_for_gems()
    {
        var axe = Stage.Give(MythAxe)!;
        var price = ServerTables.Constants.mythSkillChangePrice;
        // Removes the gems already owned, so that the player has exactly the price. A count of 0
        // at the end then proves that the full price was taken.
        Stage.Take(Gems);
        Stage.Give(Gems, (int)price);
        Frames(3);
        WindowSkillChange.OpenShop(0);
        Pass(0.4f);
        Choose(axe);
        Attempt("btn_enchant");
        Click("PopupSkillChangeResult/btn_confirm");
        Pass(0.3f);
        Click("PopupSkillChangeResult/btn_ok");
        Assert.Equal(axe.mythOpt!.skillId1, Held(axe).mythOpt!.skillId1);
        Assert.Equal(0, Goods.Count(Player, Gems));
        AssertBothSidesAgree();
    }

    [Fact]
    public void Myth_weapons_with_the_weakest_skill_are_used_up_first_and_reforged_ones_last()
    {
        const int Fury = 1022;
        // The axes are created in the reverse of the expected order, so simply taking the first
        // one in the backpack would fail. Reforging outweighs the skill: the reforged axe has a
        // chance of only 5 but outlasts those with 10 and 20. A second option in turn outweighs a
        // reforge enchant of 6 on a single option.
        var best = GiveAxe(5, reforgeId1: 1, reforgeId2: 1);
        var enchanted = GiveAxe(5, reforgeId1: 1, reforgeEnchant: 6);
        var reforged = GiveAxe(5, reforgeId1: 1);
        var strong = GiveAxe(20);
        var weak = GiveAxe(10);
        foreach (var next in new[] { weak, strong, reforged, enchanted, best })
        {
            Assert.Contains(next, Player.Character.Backpack);
            // Takes one axe by item id without saying which, so the server has to choose. The
            // checks around it show that the expected axe was there before and is gone after.
            Stage.Run(() => Goods.Take(Player, MythAxe, 1));
            Assert.DoesNotContain(next, Player.Character.Backpack);
        }

        Item GiveAxe(int chance, int reforgeId1 = 0, int reforgeId2 = 0, int reforgeEnchant = 0)
        {
            Stage.GiveMyth(MythAxe, Fury, chance);
            // The new axe is the last entry of the backpack, so it must be fetched before anything
            // else is given.
            var axe = Player.Character.Backpack[^1];
            axe.reforgeId1 = reforgeId1;
            axe.reforgeId2 = reforgeId2;
            axe.reforgeEnchant = reforgeEnchant;
            return axe;
        }
    }

    [Fact]
    public void Each_myth_weapon_of_a_pile_draws_a_skill_of_its_own()
    {
        Stage.Give(MythAxe, 10);
        Frames(3);
        var axes = Player.Character.Backpack.FindAll(static stack => stack.itemId == MythAxe);
        // Draws may repeat, so ten different skills cannot be expected. At least three distinct
        // pairs of skill and value still rule out one draw shared by the whole pile.
        Assert.InRange(axes.DistinctBy(Skill).Count(), 3, 10);
        Assert.Equal(axes.Select(Skill), axes.Select(static axe => Skill(Held(axe))));

        static (int, int) Skill(Item axe) => (axe.mythOpt!.skillId1, axe.mythOpt.skillValue1);
    }

    [Fact]
    public void A_myth_weapon_comes_with_a_skill()
    {
        var axe = Stage.Give(MythAxe);
        Frames(3);
        Assert.NotEqual(0, Held(axe).mythOpt!.skillId1);
    }

    [Theory]
    [InlineData(100, true)]
    [InlineData(0, false)]
    public void A_hit_triggers_the_skill_of_a_myth_weapon_by_its_chance(int chance, bool isSetOff)
    {
        const int Slime = 1001, Fury = 1022;
        var axe = Stage.Give(MythAxe)!;
        var foe = Stage.Spawn(Slime);
        Stage.Run(() =>
        {
            // Sets the option before the axe is worn and overwrites the skill drawn when it was
            // given. Chances of 100 and 0 make the outcome certain, so a single hit is enough.
            axe.mythOpt = new() { itemId = MythAxe, skillId1 = Fury, skillValue1 = chance };
            Gear.Wear(Player, axe, axe.Row.equipSlot);
            Stage.Server.Fight.ApplyHit(Player.Actor, foe, new ActionResult { amount = 1 });
        });
        Frames(10);
        Assert.Equal(isSetOff, Me.GetCharacterAi().GetStatusEffectList().Exists(static effect => effect.statusEffectId == Fury));
    }

    [Theory]
    [InlineData(UIName.WIINDOW_REFORGE)]
    [InlineData(UIName.WINDOW_SKILL_CHANGE)]
    public void A_success_reply_for_a_missing_item_unlocks_the_upgrade_window(string path)
    {
        var window = Open(path);
        // Recreates by hand the state of a window waiting for its reply. The reply then names an
        // item that the player does not have, and it must release both the lock and the blocker
        // all the same.
        UI.LockStack(true);
        window.SetVisible("obj_block", isShow: true);
        var gone = new Item { mId = 987_654, itemId = MythAxe };
        if (path == UIName.WIINDOW_REFORGE)
            Receive(new SC_Item_Reforge { reforgeTargetItem_mId = gone.mId, item = gone });
        else
            Receive(new SC_MythItem_SkillChange { item = gone });
        Assert.False(UI.IsLockStack());
        Assert.False(window.GetVisible("obj_block"));
    }

    [Theory]
    [InlineData(1215, 1222, 1)]
    [InlineData(StoneOfTwo, TemperOfTwo, 2)]
    [InlineData(1207, 1223, 3)]
    [InlineData(1219, 1220, 4)]
    public void Each_reforge_rank_has_its_own_stone_and_scroll(int stone, int scroll, int options)
    {
        var axe = Stage.Wear(EpicAxe);
        // The order matters: the stone first gives the axe its options, and the scroll then raises
        // them once. Both travel in the stoneItem_mId field of the same request. For StoneOfTwo
        // and TemperOfTwo the result is rank 2 with a reforge enchant of 1.
        foreach (var material in (int[])[stone, scroll])
            Send(new CS_Item_Reforge { reforgeTargetItem_mId = axe.mId, stoneItem_mId = Stage.Give(material)!.mId });
        Assert.Equal((options, 1), (axe.GetReforgeRank(), axe.reforgeEnchant));
        // ReduceDmg is the only option that scrolls do not raise, because it is already worth the most.
        var rows = DataManager.Instance.loaderReforgeGroup._reforgeDataDic!.Values;
        // Assert.Single also requires that each rank has exactly one row with an enchant value of
        // 0.
        Assert.Equal((int)eStat.ReduceDmg, Assert.Single(rows, row => row.reforgeRank == options && row.enchantValue == 0).statId);
        AssertBothSidesAgree();
    }

    /// <summary>
    /// The cases are a scroll for the wrong kind of item, a cursed scroll on an item at +0 that has
    /// no level to lose, an axe already at +10, an item that cannot be enchanted, and a shard sent
    /// through the request for ordinary items.
    /// </summary>
    [Theory]
    [InlineData(Axe, ArmourScroll)]
    [InlineData(Axe, Cursed)]
    [InlineData(Axe + 10, Scroll)]
    [InlineData(Potion, Scroll)]
    [InlineData(Shard, ShardScroll)]
    public void A_rejected_enchant_consumes_nothing(int itemId, int scrollId)
    {
        var item = Stage.Give(itemId)!;
        var scroll = Stage.Give(scrollId)!;
        Send(new CS_ItemEnchant { enchantedItem_mId = item.mId, scrollItem_mId = scroll.mId });
        Assert.Equal((itemId, 1), (item.itemId, scroll.count));
        AssertBothSidesAgree();
    }

    [Fact]
    public void Client_and_server_agree_whether_a_failed_enchant_counts_for_the_daily_quest()
    {
        const int threeAttempts = 30014;
        var scrolls = Stage.Give(Scroll, 99)!;
        Item axe;
        do
        {
            Stage.GiveQuest(threeAttempts);
            axe = Stage.Give(Axe + 6)!;
            Send(new CS_ItemEnchant { enchantedItem_mId = axe.mId, scrollItem_mId = scrolls.mId });
            Assert.Equal(Player.FindQuest(threeAttempts)!.progressCount, QuestManager.Instance.GetQuest(threeAttempts)!.progressCount);
        }
        while (axe is not { itemId: Axe + 6, count: 1 });
    }

    [Fact]
    public void Enchants_succeed_as_often_as_the_table_states()
    {
        const int Tries = 400;
        var scrolls = Stage.Give(Scroll, Tries)!;
        // Looks up level 7, the level that an attempt at +6 tries to reach.
        var rate = ServerTables.All.loaderEnchantRate.GetEnchantRateData(ItemStacks.Of(Axe).Row.enchantRateGroup, 7)!;
        var raised = 0;
        var kept = 0;
        for (var i = 0; i < Tries; i++)
        {
            var axe = Stage.Give(Axe + 6)!;
            Send(new CS_ItemEnchant { enchantedItem_mId = axe.mId, scrollItem_mId = scrolls.mId });
            // A success turns +6 into +7 and adds 1, and a failure adds 0. An axe that failed but
            // still exists is counted as kept in the next line, so a broken one counts in neither.
            raised += axe.itemId - (Axe + 6);
            kept += axe is { itemId: Axe + 6, count: 1 } ? 1 : 0;
            // Uses the current id, because the axe may be at +7 by now. Removing it keeps the
            // backpack from filling up over 400 rounds.
            Stage.Take(axe.itemId);
        }
        Frames(3);
        // The table states rates in millionths, so 300000 would mean 0.3. The tolerance of 0.08 is
        // 32 of the 400 tries. The standard error is at most 0.025, so chance alone rarely exceeds
        // it.
        Assert.Equal(rate.enchantRate / 1e6, raised / (double)Tries, 0.08);
        Assert.Equal(rate.enchantProtectRate / 1e6, kept / (double)Tries, 0.08);
        AssertBothSidesAgree();
    }

    [Theory]
    [InlineData(Axe + 6, WeaponWard)]
    [InlineData(Helm + 6, ArmourWard)]
    public void A_ward_scroll_keeps_the_item_from_breaking(int itemId, int wardId)
    {
        const int tries = 30;
        var wards = Stage.Give(wardId, tries)!;
        for (var i = 0; i < tries; i++)
        {
            var item = Stage.Give(itemId)!;
            Send(new CS_ItemEnchant { enchantedItem_mId = item.mId, scrollItem_mId = wards.mId });
            Assert.NotNull(Player.FindItem(item.mId));
            Stage.Take(item.itemId);
        }
        // All 30 wards must be gone. This proves that the attempts really took place, since a
        // rejected request would also have left the item unbroken.
        Assert.Equal(0, wards.count);
    }

    [Fact]
    public void Every_enchant_level_raises_a_stat_that_the_window_shows()
    {
        // Pairs each level with the next one within its group, so levels 0, 1 and 2 give the steps
        // 0 to 1 and 1 to 2. A step is reported if no stat in the list that the window shows is
        // higher after it than before, and the failed assertion then lists the item ids.
        var flat = from rows in DataManager.Instance.loaderItem._itemEnchantGroupDataDic!.Values
                   let levels = rows.OrderBy(static row => row.enchantNum).ToList()
                   from step in levels.Zip(levels.Skip(1))
                   where !InventoryManager.GetStatusUIDataList(step.First.GetStat(), step.Second.GetStat(), 0).Exists(static shown => shown.value2 > shown.value1)
                   select step.Second.itemId;
        Assert.Empty(flat);
    }

    /// <summary>
    /// Waits before showing the window so that items just given on the server have reached the
    /// client, and afterwards until it has opened. The window is looked up by path only then.
    /// </summary>
    UIBase Open(string path)
    {
        Frames(3);
        UI.ShowUI(path);
        Pass(0.4f);
        return UI.GetUI(path)!;
    }

    /// <summary>
    /// Takes the server's item and finds its card through the mId, which both sides share. First
    /// throws if no open list has such a card, so a missing item fails here and not in a later
    /// check.
    /// </summary>
    void Choose(Item? stack)
    {
        Frames(3);
        Press(UI.GetUIList().OfType<CardItem2>().First(card => card.item?.mId == stack!.mId).Object);
        Frames(3);
    }

    /// <summary>
    /// Set asks to false where no confirmation appears, as in the low level enchants above, because
    /// btn_ok2 would have nothing to confirm. The final wait covers the effect and the reply. With
    /// a confirmation it is longer, and a result popup may still be open and unrevealed afterwards.
    /// </summary>
    void Attempt(string button, bool asks = true)
    {
        Click(button);
        Pass(0.3f);
        if (asks)
            Click("btn_ok2");
        Pass(asks ? 3.2f : 2);
    }

    /// <summary>
    /// Must follow an Attempt whose reforge result is still waiting. The first button reveals it,
    /// and the pause lets that finish before the popup is closed with its own btn_ok.
    /// </summary>
    void Reveal()
    {
        Click("btn_confirm");
        Pass(0.7f);
        Click("PopupReforgeResult/btn_ok");
        Frames(3);
    }
}
