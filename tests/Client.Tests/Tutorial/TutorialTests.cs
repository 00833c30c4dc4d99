using System.Numerics;
using Engine;
using LocalServer;
using Showcase;
using VYRClient;
using VYRShareLib;

namespace ClientTests.Tutorials;

/// <summary>Every lesson of the story, played on the real windows.</summary>
public class TutorialTests : ItemGame
{
    const int Gloves = 3031100, SwiftPotion = 1011;

    /// <summary>Begins at the lesson's step, after the talk where one leads to it.</summary>
    int Begin(string lesson, int characterId = 1, int zoneId = Village)
    {
        Enter(new Hero { Level = 31, CharacterId = characterId, ZoneId = zoneId });
        var questId = Stage.Lesson(lesson);
        if (Player.FindQuest(questId) is null)
            Play(Stage.TalkForLesson());
        return questId;
    }

    void Finish(int questId)
    {
        Play(Stage.FollowTutorial());
        Until(() => Player.FindQuest(questId) is null);
        Assert.False(UI.isOnTutorial);
    }

    long Owned(int itemId) => Player.Character.Backpack.Concat(Player.Character.Equipment).Where(item => item.itemId == itemId).Sum(item => item.count);

    [Theory]
    [InlineData(1920, 1)]
    [InlineData(1440, 1)]
    [InlineData(1440, 7)]
    public void A_message_leaves_the_way_out_of_a_lesson_free(int width, int scenes)
    {
        Begin("Enchant");
        Screen.SetSize(width, 1080);
        Play(Stage.FollowTutorial(scenes));
        var skip = UI.GetUIList().OfType<LockTutorialEnchant>().Single().GetUIEventObjectMust<Widget>(SceneSequenceUi.SkipKey);
        var message = PopupHudMessageBox.Show("There is no room for this in your bag.", 2, 0)!;
        Frames(4);
        var (way, ground) = (UIManager.AreaOf(skip), UIManager.AreaOf(message.Object.AllInChildren<Sprite>()[0]));
        Assert.False(way.Overlaps(ground), $"{ground} on {way}");
    }

    [Theory]
    [InlineData("Equip")]
    [InlineData("QuickSlot")]
    [InlineData("State")]
    [InlineData("Skill")]
    [InlineData("Ride")]
    [InlineData("Rena")]
    [InlineData("Storage")]
    [InlineData("Guild")]
    [InlineData("Map1")]
    [InlineData("MapMoveToWarehouse")]
    [InlineData("DungeonGuide")]
    [InlineData("RestorePKGrade")]
    public void A_lesson_finds_all_its_targets_and_the_story_goes_on(string lesson) => Finish(Begin(lesson));

    [Theory]
    [InlineData("Enchant", 1, Axe + 1)]
    [InlineData("Enchant", 4, Staff + 1)]
    [InlineData("Enchant", 11, Axe + 1)]
    [InlineData("CraftWeapon", 1, RareAxe)]
    [InlineData("CraftWeapon", 2, 2121200)]
    [InlineData("CraftWeapon", 3, 2021200)]
    [InlineData("CraftWeapon", 4, 1021200)]
    [InlineData("Craft", 1, Potion)]
    [InlineData("RestoreItem", 1, 3051100)]
    [InlineData("ItemBuy", 1, SwiftPotion)]
    [InlineData("Salvage", 1, 1314)]
    public void A_lesson_brings_what_it_needs_and_leaves_what_it_makes(string lesson, int characterId, int product)
    {
        var questId = Begin(lesson, characterId);
        var before = Owned(product);
        Finish(questId);
        Assert.True(Owned(product) > before);
    }

    [Theory]
    [InlineData(Axe, Axe + 1)]
    [InlineData(RareAxe, RareAxe)]
    public void The_lesson_on_enchanting_improves_the_weapon_in_hand_where_its_scroll_can(int worn, int afterwards)
    {
        Enter(new Hero { Level = 31 });
        Stage.Wear(worn);
        Finish(Stage.Lesson("Enchant"));
        Assert.Equal(afterwards, Gear.WornIn(Player, eEquipSlot.WeaponTwo)?.itemId);
        Assert.Equal(1, Owned(Axe + 1));
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void The_lesson_on_enchanting_leaves_a_locked_weapon_alone(bool isWorn)
    {
        Enter(new Hero { Level = 31 });
        Stage.Wear(isWorn ? Axe : RareAxe);
        var own = isWorn ? Gear.WornIn(Player, eEquipSlot.WeaponTwo)! : Stage.Give(Axe)!;
        ZonePacketHandler.SendItemLock(own.mId);
        Until(own.IsLock);
        Finish(Stage.Lesson("Enchant"));
        Assert.Equal((Axe, true, 1L), (own.itemId, own.IsLock(), Owned(Axe + 1)));
    }

    [Fact]
    public void The_lesson_on_salvage_leaves_a_locked_piece_alone()
    {
        Enter(new Hero { Level = 31 });
        var own = Stage.Give(Gloves)!;
        ZonePacketHandler.SendItemLock(own.mId);
        Until(own.IsLock);
        Finish(Stage.Lesson("Salvage"));
        Assert.Equal((true, 1L), (Player.Backpack.Find(own.mId)?.IsLock(), Owned(Gloves)));
    }

    [Theory]
    [InlineData(Axe, 1)]
    [InlineData(Axe, 2)]
    [InlineData(Axe + 1, 1)]
    public void A_hero_leaves_the_forge_with_the_new_weapon_in_hand(int worn, int oldOnes)
    {
        Enter(new Hero { Level = 31 });
        Stage.Wear(worn);
        if (oldOnes > 1)
            Stage.Give(Axe);
        Finish(Stage.Lesson("CraftWeapon"));
        Until(() => Gear.WornIn(Player, eEquipSlot.WeaponTwo)?.itemId == RareAxe);
    }

    [Theory]
    [InlineData("")]
    [InlineData("death")]
    [InlineData("killed game")]
    public void A_hero_who_leaves_the_forge_early_has_the_old_weapon_in_hand_again(string mishap)
    {
        Enter(new Hero { Level = 31 });
        Stage.Wear(Axe);
        var questId = Stage.Lesson("CraftWeapon");
        Play(Stage.FollowTutorial(3));
        Assert.Null(Gear.WornIn(Player, eEquipSlot.WeaponTwo));
        if (mishap == "death")
        {
            Stage.Fall();
            Click("btn_restartstartpoint");
        }
        else if (mishap.Length > 0)
        {
            LogInAnew(isKilled: true);
        }
        Until(() => Stage.Tutorial is { CurrentSceneNumber: > 0 });
        Pass(1);
        Click("btn_skip");
        Until(() => Player.FindQuest(questId) is null);
        Assert.Equal(Axe, Gear.WornIn(Player, eEquipSlot.WeaponTwo)?.itemId);
    }

    [Fact]
    public void A_lesson_dims_nothing_without_its_words_and_leaves_a_popup_readable()
    {
        static TutorialSpotlight Light() => Stage.Tutorial!.Object.GetInChildren<TutorialSpotlight>()!;
        Begin("Enchant");
        Until(() => Stage.Tutorial is { CurrentSceneNumber: 1 });
        for (; Light().Left.Alpha == 0; Frames(1))
            Assert.Equal(0, Light().Hint.Alpha);
        Assert.NotNull(Light().Words.Object.GetInChildren<CardTutorialNpc>());
        var overWorld = Light().Left.Alpha;
        Play(Stage.FollowTutorial(4));
        Assert.InRange(Light().Left.Alpha, 0.05f, overWorld / 2);
    }

    /// <summary>They and the frame come a moment after the cover that takes the click.</summary>
    [Theory]
    [InlineData("Enchant", 1)]
    [InlineData("Enchant", 2)]
    [InlineData("Rena", 2)]
    [InlineData("Equip", 2)]
    [InlineData("MapMoveToWarehouse", 2)]
    public void A_click_before_the_words_are_there_does_not_pass_them(string lesson, int scene)
    {
        Enter(new Hero { Level = 31 });
        Stage.Wear(Axe);
        if (lesson == "Equip")
            Stage.Give(RareAxe);
        var questId = Stage.Lesson(lesson);
        if (scene > 1)
        {
            Play(Stage.FollowTutorial(scene - 1));
            Tap(RunCommands.CenterOf(Stage.TargetOf(Stage.Tutorial!, scene - 1)!));
        }
        Until(() => Stage.Tutorial is { CurrentSceneNumber: > 0 } shown && shown.CurrentSceneNumber == scene);
        do
        {
            Tap(new(140, 335));
            Assert.Equal(scene, Stage.Tutorial!.CurrentSceneNumber);
        } while (Stage.Tutorial!.IsInteractive(scene) && Stage.TargetOf(Stage.Tutorial!, scene) == null);
        Finish(questId);

        void Tap(Vector2 place)
        {
            Input.FeedTouch(Touch.LeftButton, place, true);
            Input.FeedTouch(Touch.LeftButton, place, false);
            Frames(2);
        }
    }

    [Fact]
    public void The_lesson_on_gear_asks_only_for_what_the_hero_can_wear()
    {
        Enter(new Hero { Level = 10 });
        Stage.Give(EpicAxe);
        Assert.Empty(LockTutorialEquip.BetterOutfit());
        Stage.Give(RareAxe);
        Assert.Equal(RareAxe, Assert.Single(LockTutorialEquip.BetterOutfit()).itemId);
    }

    [Theory]
    [InlineData("Equip")]
    [InlineData("Skill")]
    [InlineData("State")]
    [InlineData("Map2")]
    public void Nobody_is_taught_what_he_has_done_by_himself(string lesson)
    {
        Enter(new Hero { Level = 12 });
        Stage.Level(20);
        if (lesson != "State")
            Finish(Stage.Lesson(lesson));
        else
            ZonePacketHandler.SendGrowPointUse([new() { statId = (int)eStat.Con, growLv = 1 }]);
        Pass(2);
        UI.HideUI(UIName.POPUP_HUD_QUEST_NEW);
        var questId = Stage.Lesson(lesson);
        Until(() => Player.FindQuest(questId) is null, 15);
        Assert.Null(Stage.Tutorial);
    }

    [Fact]
    public void The_new_weapon_is_in_view_in_a_bag_full_of_other_things()
    {
        Enter(new Hero { Level = 10 });
        Stage.Give(1102, 30);
        for (var potion = 1001; potion <= 1003; potion++)
            Stage.Give(potion);
        Stage.Give(Ring, 30);
        Stage.Lesson("Equip");
        Play(Stage.FollowTutorial(3));
        Pass(1);
        var bag = UIManager.Shown<PopupInventory>()!;
        var card = bag.GetItemCardByMID(LockTutorialEquip.BetterOutfit()[0].mId, true)!;
        var (frame, weapon) = (UIManager.AreaOf(Stage.TargetOf(Stage.Tutorial!, 3)!.GetComponent<Widget>()!), UIManager.AreaOf(card.GetComponent<Widget>()!));
        Assert.InRange(weapon.Center.Y, frame.Center.Y - 0.25f, frame.Center.Y + 0.25f);
    }

    [Fact]
    public void Who_closes_the_bag_before_he_is_told_to_ends_the_lesson()
    {
        Enter(new Hero { Level = 31 });
        Stage.Wear(Axe);
        Stage.Give(RareAxe);
        Stage.Lesson("Equip");
        Play(Stage.FollowTutorial(3));
        Pass(1);
        Click("PopupInventory/btn_close");
        Until(() => Stage.Tutorial == null, 5);
    }

    [Fact]
    public void The_gloves_to_salvage_are_found_far_below_the_same_ones_that_are_worn()
    {
        Finish(Begin("Equip"));
        Assert.Equal(Gloves, Gear.WornIn(Player, eEquipSlot.Gloves)!.itemId);
        Stage.Give(Axe, 40);
        Finish(Stage.Lesson("Salvage"));
        Assert.Equal(1, Owned(Gloves));
    }

    [Fact]
    public void What_a_lesson_works_with_comes_into_a_full_bag_too()
    {
        Enter(new Hero { Level = 31 });
        Stage.FillBag();
        Finish(Stage.Lesson("Enchant"));
        Assert.Equal(1, Owned(Axe + 1));
    }

    [Fact]
    public void The_potion_to_buy_is_found_in_a_list_that_was_scrolled_away()
    {
        var questId = Begin("ItemBuy");
        Until(() => Stage.Tutorial is { CurrentSceneNumber: 1 });
        var list = UIManager.Shown<WindowNpcShop>()!.GetUIEventObjectMust<ScrollView>("obj_scroll");
        list.InvalidateBounds();
        list.SetDragAmount(0, 1, true);
        Assert.InRange(list.Transform.LocalPosition.Y, 200, 300);
        Finish(questId);
    }

    [Fact]
    public void A_number_that_Enter_confirms_does_not_hold_the_lesson_up()
    {
        var questId = Begin("ItemBuy");
        Play(Stage.FollowTutorial(3));
        Press(Key.D9);
        Press(Key.Enter);
        Until(() => Stage.Tutorial is { CurrentSceneNumber: 5 }, 3);
        Finish(questId);
    }

    [Fact]
    public void Who_has_bought_and_sold_is_not_taught_to_and_the_story_waits_until_he_has_left_the_shop()
    {
        Finish(Begin("ItemBuy"));
        Assert.True(ShopManager.instance.HasBought);
        IsKnown<WindowNpcShop>("ItemBuy");
        var merchant = Zone.ZCCList.First(static other => other.charAi.charId == 2001).charAi.zId;
        Send(new CS_ItemSell { npczId = merchant, itemList = [new TargetItem { item_mId = Stage.Give(Potion)!.mId, count = 1 }] });
        IsKnown<WindowNpcShopSell>("ItemSell");

        void IsKnown<T>(string lesson) where T : UIBase
        {
            var questId = Stage.Lesson(lesson);
            Play(Stage.TalkForLesson());
            Until(() => UIManager.Shown<T>() != null, 10);
            Pass(3);
            Assert.Null(Stage.Tutorial);
            Assert.True(UIManager.Shown<T>() != null && Player.FindQuest(questId) is not null);
            Press(Key.Escape);
            Until(() => Player.FindQuest(questId) is null, 10);
        }
    }

    [Fact]
    public void Who_stands_before_the_keeper_of_the_warehouse_is_not_led_there()
    {
        Enter(new Hero { Level = 31, At = new(112, 76) });
        Until(() => Zone.FindCharacterByCharId(Keeper) != null);
        var questId = Stage.Lesson("MapMoveToWarehouse");
        Until(() => Player.FindQuest(questId) is null, 10);
        Assert.Null(Stage.Tutorial);
    }

    [Theory]
    [InlineData("death")]
    [InlineData("journey")]
    [InlineData("lost connection")]
    public void A_lesson_that_leaves_the_merchant_open_comes_back_when_it_was_broken_off(string mishap)
    {
        var questId = Begin("ItemSell");
        Until(() => Stage.Tutorial is { CurrentSceneNumber: > 0 });
        if (mishap == "death")
        {
            Stage.Fall();
            Click("btn_restartstartpoint");
        }
        else if (mishap == "journey")
        {
            Play(Stage.Travel(Meadow, 100, 200));
        }
        else
        {
            CutLine();
        }
        Pass(3);
        Assert.NotNull(Player.FindQuest(questId));
        var step = ServerTables.All.GetQuestData(questId)!;
        Play(Stage.Travel(Village, step.GetTargetPos().X, step.GetTargetPos().Z));
        var merchant = WidgetHudQuest.TargetOf(ServerTables.All.GetQuestData(step.prevQuestId)!);
        Until(() => Zone.FindCharacterByCharId(merchant) != null);
        Zone.FindCharacterByCharId(merchant)!.GetZoneCharacterBehavior()!.Select();
        Until(() => Stage.Tutorial is { CurrentSceneNumber: > 0 }, 15);
    }

    [Theory]
    [InlineData("ItemBuy")]
    [InlineData("RestoreItem")]
    public void A_lesson_that_buys_waits_for_a_free_place_and_says_so(string lesson)
    {
        Enter(new Hero { Level = 31 });
        Stage.FillBag();
        var questId = Stage.Lesson(lesson);
        Play(Stage.TalkForLesson());
        Until(() => Sees("Lesson_NeedsSpace"));
        Pass(10);
        Assert.True(Stage.Tutorial == null && !UI.IsLockStack());
        while (Player.Backpack.FreePlaces == 0)
            Stage.Take(Tunic);
        Finish(questId);
    }

    [Fact]
    public void A_lesson_whose_window_was_left_begins_when_that_is_opened_once_more()
    {
        Enter(new Hero { Level = 31, At = new(110, 78) });
        Stage.GiveQuest(10175);
        Pass(3);
        Assert.Null(Stage.Tutorial);
        Until(() => Zone.FindCharacterByCharId(Keeper) != null);
        Zone.FindCharacterByCharId(Keeper)!.GetZoneCharacterBehavior()!.Select();
        Finish(10175);
    }

    [Fact]
    public void A_lesson_asks_for_a_free_place_when_its_window_opens()
    {
        const int Herbalist = 2001, ItemBuy = 10076;
        Enter(new Hero { Level = 31, At = new(107, 84) });
        Stage.GiveQuest(ItemBuy);
        Pass(3);
        Assert.Null(Stage.Tutorial);
        Stage.FillBag();
        Until(() => Zone.FindCharacterByCharId(Herbalist) != null);
        Zone.FindCharacterByCharId(Herbalist)!.GetZoneCharacterBehavior()!.Select();
        Until(() => Sees("Lesson_NeedsSpace"));
        Pass(10);
        Assert.Null(Stage.Tutorial);
        Stage.Take(Tunic);
        Finish(ItemBuy);
    }

    [Fact]
    public void A_lesson_ends_that_asks_for_what_is_gone()
    {
        const int scroll = 1214;
        var questId = Begin("Enchant");
        Play(Stage.FollowTutorial(3));
        Stage.Take(scroll);
        Assert.Contains("finds no target", Assert.Throws<InvalidOperationException>(() => Play(Stage.FollowTutorial())).Message);
        Until(() => Player.FindQuest(questId) is null);
    }

    [Theory]
    [InlineData("Enchant", 8)]
    [InlineData("Salvage", 6)]
    public void Whoever_is_torn_out_of_a_lesson_is_not_asked_for_what_he_has_used_up(string lesson, int lastScene)
    {
        var questId = Begin(lesson);
        var own = Stage.Give(Gloves)!;
        ZonePacketHandler.SendItemLock(own.mId);
        Until(own.IsLock);
        Play(Stage.FollowTutorial(lastScene));
        LogInAnew();
        Until(() =>
        {
            Assert.Null(Stage.Tutorial);
            return Player.FindQuest(questId) is null;
        });
    }

    [Fact]
    public void A_window_that_opens_late_does_not_cover_what_a_lesson_points_at()
    {
        var questId = Begin("QuickSlot");
        Until(() => Stage.Tutorial is { CurrentSceneNumber: 1 });
        WindowMap.Open();
        Finish(questId);
    }

    /// <summary>"Your hero then drinks a potion when hurt": neither bread nor an oil does that, and whoever has drunk the first potions carries stronger ones.</summary>
    [Theory]
    [InlineData(0)]
    [InlineData(1003)]
    [InlineData(1021)]
    [InlineData(1141)]
    [InlineData(0, false)]
    [InlineData(1021, false)]
    public void The_lesson_about_quick_slots_has_a_potion_drunk_from_the_first(int itemId, bool hasFirstPotions = true)
    {
        Enter(new Hero { Level = 31 });
        if (!hasFirstPotions)
        {
            Stage.Take(1001);
            Stage.Give(1003, 5);
        }
        if (itemId != 0)
        {
            Stage.Give(itemId, 5);
            Pass(1);
            Stage.Slot(1, itemId);
        }
        Pass(1);
        Finish(Stage.Lesson("QuickSlot"));
        Assert.Contains(QuickSlotManager.instance.GetQuickSlot_byItemType(eItemType.HealingPotion), static slot => slot is { slotIndex: 1, isOn: true });
    }

    [Theory]
    [InlineData("PopupInventory", "btn_inventory")]
    [InlineData("PopupCharacterStatus", "btn_character1")]
    [InlineData("PopupCommunity", "btn_chat", "btn_blacklist")]
    public void A_lesson_waits_until_the_player_has_closed_what_he_has_opened(string opened, params string[] buttons)
    {
        Enter(new Hero { Level = 31 });
        foreach (var button in buttons)
            Click(button);
        Stage.Lesson("QuickSlot");
        Pass(15);
        Assert.True(Stage.Tutorial == null && UI.GetUIList().Exists(ui => ui.IsShow && ui.GetType().Name == opened));
        while (UI.FrontStack() != 0)
            Press(Key.Escape);
        Until(() => Stage.Tutorial != null);
    }

    [Fact]
    public void A_lesson_does_not_wait_for_a_window_that_has_given_way_to_one_that_is_closed()
    {
        Enter(new Hero { Level = 31 });
        UIManager.Open<WindowQuest>();
        UIManager.Open<WindowCraft>();
        Click("PopupTopbar/btn_close");
        Stage.Lesson("QuickSlot");
        Until(() => Stage.Tutorial != null, 15);
    }

    [Fact]
    public void A_lesson_waits_for_the_line_that_is_typed()
    {
        Enter(new Hero { Level = 31 });
        WidgetHudChatExpand.StartTyping();
        Stage.Lesson("Guild");
        Pass(15);
        Assert.True(Stage.Tutorial == null && GameManager.IsTyping);
        Press(Key.Escape);
        Until(() => Stage.Tutorial != null);
    }

    [Fact]
    public void A_lesson_waits_for_the_answer_to_a_question()
    {
        var bought = 0;
        Enter(new Hero { Level = 31 });
        Question.Confirm("Buy it?", () => bought++);
        Stage.Lesson("Guild");
        Pass(15);
        Assert.Null(Stage.Tutorial);
        Click("PopUpMessageBox/btn_ok2");
        Until(() => Stage.Tutorial != null);
        Assert.Equal(1, bought);
    }

    [Fact]
    public void The_hero_walks_on_while_the_letter_waits_for_his_bag()
    {
        Enter(new Hero { Level = 31 });
        Click("btn_inventory");
        Stage.Lesson("Awaken");
        Pass(15);
        Assert.True(ZonePlayer.Instance.isCanInputcontrol && !Sees("Tutorial_Letter"));
        Click("PopupInventory/btn_close");
        Click("PopupCharacterStatus/btn_close");
        Until(() => Sees("Tutorial_Letter"));
        Assert.False(ZonePlayer.Instance.isCanInputcontrol);
    }

    [Fact]
    public void A_lesson_lets_a_press_that_has_begun_become_a_click()
    {
        Enter(new Hero { Level = 31 });
        var button = CenterOf(Seen.Objects("btn_dashboard").Single());
        Input.FeedTouch(Touch.LeftButton, button, true);
        Stage.Lesson("Skill");
        Pass(3);
        Input.FeedTouch(Touch.LeftButton, button, false);
        Frames(1);
        Assert.NotNull(UIManager.Shown<WidgetMenu>());
        Press(Key.Escape);
        Until(() => Stage.Tutorial != null);
    }

    [Fact]
    public void The_lesson_on_teleports_is_short_for_whoever_stands_at_the_place()
    {
        var hunt = new Quest { questId = 50012 };
        hunt.SetupQuest(ServerTables.All.GetQuestData(hunt.questId)!);
        hunt.progressCount = 1;
        Enter(new Hero { ZoneId = 9, At = hunt.questData.GetTargetPos().ToVector2(), Prepare = saved => saved.TutorialSteps = [hunt] });
        Play(Stage.FollowTutorial(1));
        Play(Stage.FollowTutorial());
        Assert.False(UI.isOnTutorial);
    }

    /// <summary>Who adds a lesson's words says here if they ask for nothing.</summary>
    static readonly string[] WordsThatOnlyTell =
    [
        "Tutorial_Basic_6", "Tutorial_BmShopPet2_1", "Tutorial_BmShopPet2_2", "Tutorial_BmShopPet2_3", "Tutorial_BmShopPet2_4", "Tutorial_DungeonEnter_1",
        "Tutorial_Enchant_4", "Tutorial_Equip_2", "Tutorial_Equip_4", "Tutorial_Guild_3", "Tutorial_ItemBuy_1", "Tutorial_ItemSell_1", "Tutorial_ItemSell_2",
        "Tutorial_ItemSell_3", "Tutorial_Map1_2", "Tutorial_Pet_3", "Tutorial_Pet_4", "Tutorial_RestoreItem_1", "Tutorial_RestoreItem_3",
        "Tutorial_RestorePKGrade_1", "Tutorial_RestorePKGrade_2", "Tutorial_Ride_2", "Tutorial_Ride_3", "Tutorial_Salvage_6", "Tutorial_Skill_3",
        "Tutorial_Skill_4", "Tutorial_Skill_6", "Tutorial_State_5", "Tutorial_Storage_1", "Tutorial_Storage_2", "Tutorial_Storage_3", "Tutorial_Storage_4",
        "Tutorial_Wanted_1", "Tutorial_Wanted_2",
    ];

    [Fact]
    public void Words_that_ask_for_something_stay_until_it_is_done()
    {
        Enter(new Hero { ZoneId = Meadow, At = new(90, 200) });
        Until(() => UIManager.Find<WidgetHudPicking>() is { } list && list.GetFirstCardHudPicking() != null);
        foreach (var template in Directory.GetFiles(Path.Combine(Builder.Repository.FindRoot(), "content/ui/Tutorial"), "LockTutorial*.xml"))
        {
            var lesson = (TutorialUiBase)UIManager.GetUI(UI.CreateUI("Tutorial/" + Path.GetFileNameWithoutExtension(template)))!;
            foreach (var words in lesson.Object.AllInChildren<UIEventObjectShowCardTutorialNpc>(true))
                Assert.True(WordsThatOnlyTell.Contains(words._cardTutorialNpcLocalizeKey) != lesson.IsInteractive(int.Parse(words.EventKey["words".Length..])), words._cardTutorialNpcLocalizeKey);
            UI.DeleteUI(lesson.ID);
        }
    }

    [Fact]
    public void The_new_weapon_is_worn_with_a_double_click_and_the_story_waits_for_the_closed_bag()
    {
        Enter(new Hero { Level = 31 });
        Stage.Wear(Axe);
        Stage.Give(RareAxe);
        var questId = Stage.Lesson("Equip");
        Play(Stage.FollowTutorial(3));
        Pass(10);
        Assert.Equal(3, Stage.Tutorial!.CurrentSceneNumber);
        Play(Stage.FollowTutorial(5));
        Assert.Equal(RareAxe, Gear.WornIn(Player, eEquipSlot.WeaponTwo)?.itemId);
        Assert.NotNull(Player.FindQuest(questId));
        Finish(questId);
        Assert.Null(UIManager.Shown<PopupInventory>());
    }

    [Fact]
    public void The_skill_that_the_lesson_points_at_can_be_raised_and_the_lesson_waits_until_that_is_read()
    {
        Enter(new Hero { Level = 12 });
        Stage.Level(20);
        var points = Player.Character.Info.sp;
        var questId = Stage.Lesson("Skill");
        Play(Stage.FollowTutorial(3));
        foreach (var isDown in (bool[])[true, false])
            Input.FeedTouch(Touch.LeftButton, CenterOf(Seen.Objects("btn_levelup").Single()), isDown);
        Frames(2);
        Click("PopUpMessageBox/btn_ok2");
        Until(() => UIManager.Shown<PopupSkillLevelup>() != null);
        Pass(1);
        Assert.True(Stage.Tutorial!.IsAside);
        Click("PopupSkillLevelup/btn_ok");
        Assert.False(Stage.Tutorial!.IsAside);
        Finish(questId);
        Assert.True(Player.Character.Info.sp < points);
    }

    [Fact]
    public void The_board_that_the_story_shows_has_work_for_the_hero_and_he_takes_it()
    {
        Finish(Begin("Wanted", zoneId: Forest));
        Assert.Contains(Player.Character.Quests, quest => quest.questData is ZoneQuestData { requireLevel: >= 10 });

        var again = Stage.Lesson("Wanted");
        Play(Stage.TalkForLesson());
        Until(() => Player.FindQuest(again) is null);
        Assert.Null(Stage.Tutorial);
    }

    [Fact]
    public void Whoever_comes_back_to_the_notice_board_is_shown_the_one_with_work_for_him_once_he_is_near()
    {
        const int LessonOnBoards = 10145;
        Enter(new Hero { Level = 14, ZoneId = Forest, At = new(70, 200) });
        Stage.GiveQuest(LessonOnBoards);
        Pass(3);
        Assert.Null(Stage.Tutorial);
        Play(Stage.Travel(Forest, 22, 198));
        Finish(LessonOnBoards);
        Assert.Contains(Player.Character.Quests, static quest => quest.questData is ZoneQuestData { acceptNpc: 2063 });
    }

    [Fact]
    public void Whoever_walks_off_from_the_notice_board_with_his_bag_open_is_shown_it_when_he_is_back()
    {
        const int LessonOnBoards = 10145;
        Enter(new Hero { Level = 14, ZoneId = Forest, At = new(22, 204) });
        UIManager.Open<PopupInventory>();
        Stage.GiveQuest(LessonOnBoards);
        Pass(3);
        Stage.HeadFor(62, 200);
        Until(() => Me.Transform.Position.X > 60);
        UI.HideUI(UIName.POPUP_INVENTORY);
        Pass(10);
        Assert.Null(Stage.Tutorial);
        Stage.HeadFor(22, 204);
        Finish(LessonOnBoards);
        Assert.Contains(Player.Character.Quests, static quest => quest.questData is ZoneQuestData { acceptNpc: 2063 });
    }

    [Fact]
    public void The_tombkeeper_explains_his_gate() => Finish(Begin("DungeonEnter", zoneId: Forest));

    [Fact]
    public void The_lesson_on_places_saves_one()
    {
        Finish(Begin("Map2"));
        Assert.Single(Player.Character.Places);
    }

    [Fact]
    public void The_free_pet_is_bought_revealed_and_found_among_the_pets()
    {
        var questId = Begin("FreePet");
        Play(Stage.FollowTutorial());
        Finish(questId);
        Assert.Single(Player.Character.Pets);
        Finish(questId + 1);
    }

    [Fact]
    public void Who_has_a_pet_is_not_led_to_the_free_one_and_finds_another_in_that()
    {
        Enter(new Hero { Level = 31 });
        Stage.GivePet(ServerTables.All.GetPetRankData(eItemGrade.Normal)![0].id);
        Pass(1);
        var questId = Stage.Lesson("FreePet");
        Until(() => Player.FindQuest(questId) is null, 10);
        Assert.Null(Stage.Tutorial);
        Send(new CS_BMBuy { type = 3, bmId = 300, count = 1, isTutorial = true });
        Until(() => Player.Character.Pets.Count == 2);
    }

    [Fact]
    public void The_merchant_stays_open_after_the_lesson_on_selling_and_the_story_waits_for_the_player()
    {
        var questId = Begin("ItemSell");
        Until(() => Stage.Tutorial is { CurrentSceneNumber: 1 });
        Play(Stage.FollowTutorial());
        Pass(3);
        Assert.False(UI.isOnTutorial);
        Assert.NotNull(UIManager.Shown<WindowNpcShopSell>());
        Assert.NotNull(Player.FindQuest(questId));
        Press(Key.Escape);
        Until(() => Player.FindQuest(questId) is null, 10);
    }

    [Fact]
    public void The_letter_is_read_with_the_back_key_and_leads_to_the_awakening()
    {
        var questId = Begin("Awaken");
        Until(() => Sees("Tutorial_Letter"));
        foreach (var words in (string[])["Tutorial_Letter_1", "Tutorial_Letter_2", "Tutorial_Letter_2"])
        {
            UI.OnBtnBack();
            Assert.True(Sees(words));
        }
        Finish(questId);
    }

    [Fact]
    public void The_letter_makes_way_for_the_question_after_a_lost_connection()
    {
        Begin("Awaken");
        Until(() => Sees("Tutorial_Letter"));
        Stage.CutConnection();
        Until(() => Seen.Objects("PopUpMessageBox/btn_ok2").Exists(Seen.CanBePressed));
        Click("PopUpMessageBox/btn_ok2");
        Until(() => Stage.IsPlaying && Sees("Tutorial_Letter"));
    }

    [Theory]
    [InlineData("skip")]
    [InlineData("death")]
    [InlineData("lost connection")]
    public void Only_the_target_leads_on_but_a_lesson_can_be_left(string way)
    {
        var questId = Begin("Equip");
        Play(Stage.FollowTutorial(1));
        Press(Stage.Tutorial!, "scene1_touch");
        Assert.Equal(1, Stage.Tutorial!.CurrentSceneNumber);
        if (way == "skip")
            Click("btn_skip");
        else if (way == "death")
            Stage.Fall();
        else
            Stage.CutConnection();
        Until(() => !UI.isOnTutorial);
        if (way == "skip")
            Until(() => Player.FindQuest(questId) is null);
    }
}
