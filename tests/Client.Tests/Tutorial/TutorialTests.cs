/*
 * Runs the story's tutorials from lesson to finished quest and disturbs them with open windows,
 * death, skips and lost connections. Begin enters a zone and hands out the lesson's quest; Finish
 * follows the tutorial scene by scene and waits until the quest is gone. Tests that need a moment
 * in between call Stage.FollowTutorial with a scene number, act there, and let Finish go on from
 * that scene. Owned counts items on the server's side, so a test can compare what a tutorial gave
 * or took. Pass and Frames move time on where a condition must be shown to hold rather than to
 * arrive.
 */
using System.Collections;
using System.Numerics;
using Engine;
using LocalServer;
using VYRClient;
using VYRShareLib;

namespace ClientTests;

/// <summary>Plays every tutorial of the story in the real windows.</summary>
public class TutorialTests : ItemGame
{
    const int Gloves = 3031100, SwiftPotion = 1011, LessonOnBoards = 10145;

    /// <summary>Enters a zone, starts a tutorial there, if needed by talking to its NPC, and returns the id of its quest step.</summary>
    int Begin(string lesson, int characterId = 1, int zoneId = Village)
    {
        Enter(new Hero { Level = 31, CharacterId = characterId, ZoneId = zoneId });
        var questId = Stage.Lesson(lesson);
        // Some lessons leave the hero without the quest until the NPC has been spoken to. The talk
        // is played in that case, so the caller gets an id whose quest is held or on its way.
        if (Player.FindQuest(questId) is null)
            Play(Stage.TalkForLesson());
        return questId;
    }

    /// <summary>
    /// Can also be called in the middle of a tutorial, since it goes on from the current scene. The
    /// quest has to vanish from Player before the input lock is checked, so a tutorial that closes
    /// without completing its quest fails in the wait.
    /// </summary>
    void Finish(int questId)
    {
        Play(Stage.FollowTutorial());
        Until(() => Player.FindQuest(questId) is null);
        Assert.False(UI.isOnTutorial);
    }

    /// <summary>
    /// Adds up stack counts in the backpack and among worn items, because a tutorial may equip what
    /// it gives. One pair of gloves worn and one in the bag make 2; an item that is not owned makes
    /// 0.
    /// </summary>
    long Owned(int itemId) => Player.Character.Backpack.Concat(Player.Character.Equipment).Where(item => item.itemId == itemId).Sum(item => item.count);

    [Theory]
    [InlineData(1920, 1)]
    [InlineData(1440, 1)]
    [InlineData(1440, 7)]
    public void A_HUD_message_does_not_cover_the_skip_button_of_a_tutorial(int width, int scenes)
    {
        Begin("Enchant");
        Screen.SetSize(width, 1080);
        Play(Stage.FollowTutorial(scenes));
        // Single makes the test fail if the enchanting tutorial is missing or open twice, rather
        // than measuring the wrong button.
        var skip = UI.GetUIList().OfType<LockTutorialEnchant>().Single().GetUIEventObjectMust<Widget>(SceneSequenceUi.SkipKey);
        var message = PopupHudMessageBox.Show("There is no room for this in your bag.", 2, 0)!;
        // The message gets four frames to be laid out before its background is measured against
        // the button.
        Frames(4);
        var way = AreaOf(skip);
        var ground = AreaOf(message.Object.AllInChildren<Sprite>()[0]);
        Assert.False(way.Overlaps(ground), $"{ground} on {way}");
    }

    [Fact]
    public void The_message_after_a_network_timeout_can_be_confirmed_during_a_tutorial()
    {
        Begin("Enchant");
        Play(Stage.FollowTutorial(1));
        // Raises the timeout message directly, so no real timeout has to be waited for.
        NetworkManager.NetworkErrorRestartPopup_PacketlockTimeout();
        Pass(1);
        // Several objects may be called btn_ok, so it is enough that one of them can be pressed
        // through the tutorial.
        Assert.Contains(ScreenQuery.Objects("btn_ok"), ScreenQuery.CanBePressed);
    }

    /// <summary>
    /// Finish holds the checks for these cases: the tutorial plays to its end, the quest disappears
    /// and the input lock is lifted.
    /// </summary>
    [Theory]
    [InlineData("Equip")]
    [InlineData("QuickSlot")]
    [InlineData("State")]
    [InlineData("Skill")]
    [InlineData("Ride")]
    [InlineData("Rena")]
    [InlineData("Storage")]
    [InlineData("ItemSell")]
    [InlineData("Guild")]
    [InlineData("Map1")]
    [InlineData("MapMoveToWarehouse")]
    [InlineData("DungeonGuide")]
    [InlineData("RestorePKGrade")]
    public void Each_tutorial_can_be_completed_and_finishes_its_quest(string lesson) => Finish(Begin(lesson));

    /// <summary>
    /// The product depends on the character as well as the lesson: enchanting gives Staff + 1 to
    /// character 4, but Axe + 1 to characters 1 and 11.
    /// </summary>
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
    public void A_tutorial_provides_its_materials_and_the_hero_keeps_the_product(string lesson, int characterId, int product)
    {
        var questId = Begin(lesson, characterId);
        // Counted after Begin, so anything the start of the lesson hands out is not mistaken for
        // the product.
        var before = Owned(product);
        Finish(questId);
        Assert.True(Owned(product) > before);
    }

    [Fact]
    public void The_next_death_does_not_report_the_item_of_the_buy_back_tutorial()
    {
        Finish(Begin("RestoreItem"));
        Assert.Empty(Player.Character.LostItems);
        Stage.Fall();
        Until(UIManager.IsShown<PopupHudRestart>);
        var popup = UIManager.Find<PopupHudRestart>()!;
        // The two labels exclude each other here: the first must be hidden and the second shown,
        // as the tutorial's item is no longer among the lost ones.
        Assert.Equal((false, true), (popup.GetVisible("lbl_msg_pkItemDrop"), popup.GetVisible("lbl_msg_pkItemDrop2")));
    }

    [Fact]
    public void The_HUD_counts_the_item_that_a_skipped_buy_back_tutorial_leaves()
    {
        Begin("RestoreItem");
        Play(Stage.FollowTutorial(1));
        Click("btn_skip");
        // Skipping brings up a new quest, which has to be accepted before the drop button is
        // clicked.
        Until(UIManager.IsShown<PopupHudQuestNew>);
        Click("btn_quest_accept");
        Click("btn_drop");
        Assert.Equal(Localization.Format("UICountNumber", 1), UIManager.Find<PopupHudDropItem>()!.GetLabel("lbl_dropcount"));
    }

    [Fact]
    public void The_smith_takes_back_his_scroll_after_a_skipped_enchanting_tutorial()
    {
        const int scroll = 1214;
        var questId = Begin("Enchant");
        Play(Stage.FollowTutorial(1));
        // The scroll is counted both from the lists in Player and through Bags, so one that
        // vanishes from just one of them is noticed. The same pair has to be zero after the skip.
        Assert.Equal((1, 1), (Owned(scroll), Bags.GetBackpackItemCount(scroll)));
        Click("btn_skip");
        Until(() => Player.FindQuest(questId) is null);
        // The quest's end does not mean that Bags has caught up, hence three more frames.
        Frames(3);
        Assert.Equal((0, 0), (Owned(scroll), Bags.GetBackpackItemCount(scroll)));
    }

    [Theory]
    [InlineData("Craft", 5, Potion)]
    [InlineData("CraftWeapon", 6, RareAxe)]
    public void Clicks_during_a_craft_do_not_skip_its_result_in_the_tutorial(string lesson, int craftScene, int product)
    {
        var questId = Begin(lesson);
        var before = Owned(product);
        Play(Stage.FollowTutorial(craftScene));
        // Keeps the overlay so that the same object can be asked for its scene while the craft
        // runs.
        var overlay = Stage.Tutorial!;
        Press(Stage.TargetOf(overlay, craftScene)!.Object);
        // Clicks twice, a second apart, while crafting goes on. With craftScene 5 the press above
        // leads to scene 6, and both clicks must leave it at 6 with the hint invisible.
        for (var click = 0; click < 2; click++)
        {
            Pass(1);
            Assert.Equal(0, overlay.Object.GetInChildren<TutorialSpotlight>()!.Hint.Alpha);
            Press(Vector2.One);
            Assert.Equal((craftScene + 1, true), (overlay.CurrentSceneNumber, WindowCraft.Crafting));
        }
        // The product is counted as soon as the result is shown, before the rest of the tutorial
        // could add anything.
        Until(UIManager.IsShown<PopupCraftResult>);
        Assert.True(Owned(product) > before);
        Finish(questId);
    }

    [Fact]
    public void Each_tutorial_step_dims_the_screen_from_its_first_frame()
    {
        var lesson = Begin("Equip");
        var steps = new HashSet<int>();
        // Subscribed before Finish, so the handler sees the frames in which the tutorial's steps
        // come up.
        FrameLoop.Stepping += LookAtLastFrame;
        Finish(lesson);
        // The handler passes over frames without an overlay or a spotlight. At least four
        // different steps must have been examined, or its checks would have proved little.
        Assert.InRange(steps.Count, 4, 20);

        void LookAtLastFrame(float seconds)
        {
            if (Stage.Tutorial is not { CurrentSceneNumber: > 0 } overlay)
                return;
            if (overlay.Object.GetInChildren<TutorialSpotlight>() is not { } light)
                return;
            var step = overlay.CurrentSceneNumber;
            // Adds the areas of the enabled veils around the spotlight. Four of 600 by 500 make
            // 1,200,000 and pass; two of them make 600,000 and fail.
            var dimmed = new[] { light.Left, light.Right, light.Above, light.Below }.Where(static veil => veil.Enabled).Sum(static veil => veil.Width * veil.Height);
            Assert.True(dimmed > 1000 * 1000, $"Step {step} comes up with {dimmed} square units of veil");
            // A visible hint is allowed only once the step has a card with its words.
            Assert.True(light.Hint.Alpha == 0 || light.Words.GetInChildren<UICard>() != null, $"Step {step} asks for a click before it has said anything");
            steps.Add(step);
        }
    }

    [Fact]
    public void The_salvage_tutorial_does_not_destroy_a_locked_item()
    {
        Enter(new Hero { Level = 31 });
        var own = Stage.Give(Gloves)!;
        ZonePacketHandler.SendItemLock(own.mId);
        // The lock is requested by a packet, so the salvage lesson has to wait until the item
        // itself reports it.
        Until(own.IsLock);
        Finish(Stage.Lesson("Salvage"));
        // One pair must be left, and it must be the hero's own locked one. The second value shows
        // that the pair meant for salvage is gone.
        Assert.Equal((true, 1L), (Player.Backpack.Find(own.mId)?.IsLock(), Owned(Gloves)));
    }

    [Theory]
    [InlineData("")]
    [InlineData("death")]
    [InlineData("killed game")]
    public void Leaving_the_weapon_crafting_tutorial_early_equips_the_old_weapon_again(string mishap)
    {
        Enter(new Hero { Level = 31 });
        Stage.Wear(Axe);
        var questId = Stage.Lesson("CraftWeapon");
        Play(Stage.FollowTutorial(3));
        // The slot must be empty at this scene; otherwise finding the axe there at the end would
        // not show that it was put back.
        Assert.Null(Gear.WornIn(Player, eEquipSlot.WeaponTwo));
        if (mishap == "death")
        {
            Stage.Fall();
            Click("btn_restartstartpoint");
        }
        else
        {
            // Death was handled above, so a mishap that is not empty means the killed game here.
            // Both remaining cases then leave by the skip button.
            if (mishap.Length > 0)
                LogInAnew(isKilled: true);
            // After a new login the tutorial has to come up again and reach a scene before it can
            // be skipped.
            Until(() => Stage.Tutorial is { CurrentSceneNumber: > 0 });
            Pass(1);
            Click("btn_skip");
        }
        Until(() => Player.FindQuest(questId) is null);
        // The weapon may return later than the quest ends, so it is awaited separately.
        Until(() => Gear.WornIn(Player, eEquipSlot.WeaponTwo)?.itemId == Axe);
    }

    [Fact]
    public void The_salvage_tutorial_finds_its_gloves_at_the_end_of_a_long_list()
    {
        Finish(Begin("Equip"));
        Assert.Equal(Gloves, Gear.WornIn(Player, eEquipSlot.Gloves)!.itemId);
        // Forty axes lengthen the list in which the tutorial has to find the gloves.
        Stage.Give(Axe, 40);
        Finish(Stage.Lesson("Salvage"));
        // The pair worn since the Equip lesson must remain, so exactly one is left after the
        // salvage.
        Assert.Equal(1, Owned(Gloves));
    }

    [Fact]
    public void A_tutorial_adds_its_items_even_to_a_full_bag()
    {
        Enter(new Hero { Level = 31 });
        // The bag is filled before the lesson starts, so its materials have to be added beyond the
        // usual room.
        Stage.FillBag();
        Finish(Stage.Lesson("Enchant"));
        Assert.Equal(1, Owned(Axe + 1));
    }

    [Fact]
    public void The_shop_tutorial_finds_its_potion_in_a_scrolled_list()
    {
        var questId = Begin("ItemBuy");
        Until(() => Stage.Tutorial is { CurrentSceneNumber: 1 });
        var list = UIManager.Shown<WindowNpcShop>()!.GetUIEventObjectMust<ScrollView>("obj_scroll");
        // The bounds are recomputed before the list is dragged to its end, since the drag amount
        // is relative to them.
        list.InvalidateBounds();
        list.SetDragAmount(0, 1, updateScrollbars: true);
        // Proves that the list has really moved; an unscrolled list would make the test pass
        // without trying anything.
        Assert.InRange(list.Transform.LocalPosition.Y, 200, 300);
        Finish(questId);
    }

    [Fact]
    public void The_storage_tutorial_starts_when_the_player_opens_the_storage()
    {
        Enter(new Hero { Level = 31, At = new(110, 78) });
        Stage.GiveQuest(10175);
        Pass(3);
        // Receiving the quest must not start the tutorial; selecting the keeper below does.
        Assert.Null(Stage.Tutorial);
        Until(() => Zone.FindCharacterByCharId(Keeper) != null);
        Zone.FindCharacterByCharId(Keeper)!.GetZoneCharacterBehavior()!.Select();
        Finish(10175);
    }

    [Fact]
    public void Any_click_continues_a_tutorial_whose_target_is_missing()
    {
        const int scroll = 1214;
        Begin("Enchant");
        Play(Stage.FollowTutorial(3));
        Stage.Take(scroll);
        // Taking the scroll leaves scene 6 without a target, and FollowTutorial reports that by
        // throwing. The exception is thus the expected way to stop at the scene under test.
        Assert.Contains("finds no target", Assert.Throws<InvalidOperationException>(() => Play(Stage.FollowTutorial())).Message);
        Assert.Equal(6, Stage.Tutorial!.CurrentSceneNumber);
        // A press on the scene's full touch area, not on a target, has to lead from scene 6 to
        // scene 7.
        Press(Stage.Tutorial!, "scene6_touch");
        Assert.Equal(7, Stage.Tutorial!.CurrentSceneNumber);
    }

    [Theory]
    [InlineData("PopupInventory", "btn_inventory")]
    [InlineData("PopupCharacterStatus", "btn_character1")]
    [InlineData("PopupCommunity", "btn_chat", "btn_blacklist")]
    public void A_tutorial_waits_until_the_player_has_closed_all_windows(string opened, params string[] buttons)
    {
        Enter(new Hero { Level = 31 });
        // The buttons are clicked in order because the later one may lie in the window that the
        // earlier one opens, as with the chat and its blacklist.
        foreach (var button in buttons)
            Click(button);
        Stage.Lesson("QuickSlot");
        // Fifteen seconds are well beyond the time in which a tutorial comes up when nothing is
        // open.
        Pass(15);
        Assert.True(Stage.Tutorial == null);
        Assert.True(UI.GetUIList().Exists(ui => ui.IsShow && ui.GetType().Name == opened));
        // Escape closes one layer after another until the stack is empty, and only then is the
        // tutorial expected.
        while (UI.FrontStack() != 0)
            Press(Key.Escape);
        Until(() => Stage.Tutorial != null);
    }

    [Fact]
    public void A_window_opened_just_before_a_tutorial_stays_open()
    {
        Enter(new Hero { Level = 31 });
        Stage.Lesson("QuickSlot");
        // Opens the inventory 2.75 seconds into the lesson, shortly before the tutorial would
        // show. It must then hold back rather than close the window.
        Pass(2.75f);
        Click("btn_inventory");
        Pass(2);
        Assert.Equal((null, true), (Stage.Tutorial, UIManager.IsShown<PopupInventory>()));
        Click("PopupInventory/btn_close");
        // The inventory button also opens the character's status, so both windows have to be
        // closed before the tutorial may come.
        Click("PopupCharacterStatus/btn_close");
        Until(() => Stage.Tutorial != null);
    }

    [Theory]
    [InlineData("Equip")]
    [InlineData("QuickSlot")]
    [InlineData("Enchant")]
    [InlineData("Skill")]
    [InlineData("State")]
    [InlineData("Craft")]
    public void A_tutorial_begins_after_the_new_level_has_been_shown(string lesson)
    {
        Enter(new Hero { Level = 31 });
        // The level is raised before the lesson is given, so the two compete for the screen. The
        // waits below fix their order: first the level, then the tutorial, with the level's widget
        // gone.
        Stage.Level(32);
        Stage.Lesson(lesson);
        Until(() => UIManager.Shown<WidgetLevelUp>() != null);
        Until(() => Stage.Tutorial != null);
        Assert.Null(UIManager.Shown<WidgetLevelUp>());
    }

    [Fact]
    public void The_letter_of_the_awakening_arrives_after_the_new_level_has_been_shown()
    {
        Enter(new Hero { Level = 31 });
        Stage.Level(32);
        Stage.Lesson("Awaken");
        // The widget has to be seen first; without this wait, a letter that came before it would
        // pass as well.
        Until(() => UIManager.Shown<WidgetLevelUp>() != null);
        Until(() => Sees("Tutorial_Letter"));
        Assert.True(UIManager.IsShown<LockCharacterAwakeOpening>());
        Assert.Null(UIManager.Shown<WidgetLevelUp>());
    }

    [Fact]
    public void A_tutorial_does_not_wait_for_a_window_that_another_one_had_replaced()
    {
        Enter(new Hero { Level = 31 });
        UIManager.Open<WindowQuest>();
        UIManager.Open<WindowCraft>();
        // One click closes the craft window, which had taken the place of the quest window. The
        // replaced one must not count as open and delay the tutorial.
        Click("PopupTopbar/btn_close");
        Stage.Lesson("QuickSlot");
        Until(() => Stage.Tutorial != null, 15);
    }

    [Fact]
    public void A_tutorial_waits_while_a_chat_line_is_being_typed()
    {
        Enter(new Hero { Level = 31 });
        WidgetHudChatExpand.StartTyping();
        Stage.Lesson("Guild");
        Pass(15);
        Assert.True(Stage.Tutorial == null);
        // The typing must have outlasted the wait, or the missing tutorial would have some other
        // reason.
        Assert.True(GameManager.IsTyping);
        Press(Key.Escape);
        Until(() => Stage.Tutorial != null);
    }

    [Fact]
    public void A_tutorial_waits_for_the_answer_to_a_question()
    {
        // Counts how often the question's callback runs. The final 1 shows that the tutorial
        // neither swallowed the answer nor caused a second one.
        var bought = 0;
        Enter(new Hero { Level = 31 });
        ConfirmDialog.Confirm("Buy it?", () => bought++);
        Stage.Lesson("Guild");
        Pass(15);
        Assert.Null(Stage.Tutorial);
        Click("PopUpMessageBox/btn_ok2");
        Until(() => Stage.Tutorial != null);
        Assert.Equal(1, bought);
    }

    /// <summary>The tutorial blocks the walk that its own click on the quest would start.</summary>
    [Fact]
    public void After_the_awakening_tutorial_the_first_click_on_the_quest_starts_the_walk()
    {
        const int talkInThisVillage = 40013;
        // The quest is written into the saved hero before entry, so its card is there when the
        // awakening tutorial is over.
        Enter(new Hero { Level = 31, Prepare = static saved => saved.Quests = [new Quest { questId = talkInThisVillage }] });
        Stage.Lesson("Awaken");
        Until(() => Sees("Tutorial_Letter"));
        // Escape turns the letter's pages, once a second, until the tutorial that follows it
        // exists.
        while (Stage.Tutorial == null)
        {
            Press(Key.Escape);
            Pass(1);
        }
        Play(Stage.FollowTutorial());
        Until(UIManager.IsShown<PopupHudQuestNew>);
        Click("btn_quest_accept");
        var tracker = UIManager.Find<WidgetHudQuest>()!;
        var place = Me.Transform.Position;
        // The card is picked by quest id, since the quest accepted just before may have a card
        // too.
        Press(tracker.FindQuestCards().Find(static card => card.curQuest!.questId == talkInThisVillage)!.Object);
        Pass(1);
        Assert.True(tracker.IsAutoQuest());
        Assert.NotEqual(place, Me.Transform.Position);
    }

    [Fact]
    public void The_hero_can_move_while_the_letter_tutorial_waits_for_open_windows()
    {
        Enter(new Hero { Level = 31 });
        Click("btn_inventory");
        Stage.Lesson("Awaken");
        Pass(15);
        // Control must stay with the player for as long as the open windows hold back the letter;
        // it is taken away once the letter shows.
        Assert.True(ZonePlayer.Instance.isCanInputcontrol);
        Assert.False(Sees("Tutorial_Letter"));
        Click("PopupInventory/btn_close");
        Click("PopupCharacterStatus/btn_close");
        Until(() => Sees("Tutorial_Letter"));
        Assert.False(ZonePlayer.Instance.isCanInputcontrol);
    }

    [Fact]
    public void The_notice_board_tutorial_starts_once_the_hero_is_near_the_board()
    {
        Enter(new Hero { Level = 14, ZoneId = Forest, At = new(70, 200) });
        Stage.GiveQuest(LessonOnBoards);
        Pass(3);
        Assert.Null(Stage.Tutorial);
        // The quest alone did not start the tutorial at X 70. Travelling to (22, 198) brings the
        // hero near the board, where Finish can follow it.
        Play(Stage.Travel(Forest, 22, 198));
        Finish(LessonOnBoards);
        Assert.DoesNotContain(Player.Character.Quests, static quest => quest.questData is ZoneQuestData);
    }

    [Fact]
    public void The_notice_board_tutorial_starts_when_the_hero_returns_to_the_board()
    {
        Enter(new Hero { Level = 14, ZoneId = Forest, At = new(22, 204) });
        // The open inventory holds the tutorial back while the hero stands by the board. It is
        // closed only after the hero has passed X 60, so the tutorial has to notice that the board
        // is no longer near.
        UIManager.Open<PopupInventory>();
        Stage.GiveQuest(LessonOnBoards);
        Pass(3);
        Stage.HeadFor(62, 200);
        Until(() => Me.Transform.Position.X > 60);
        UIManager.Hide<PopupInventory>();
        Pass(10);
        Assert.Null(Stage.Tutorial);
        Stage.HeadFor(22, 204);
        Finish(LessonOnBoards);
        Assert.DoesNotContain(Player.Character.Quests, static quest => quest.questData is ZoneQuestData);
    }

    [Fact]
    public void The_dungeon_tutorial_shows_a_message_if_the_hero_lacks_the_gold_and_still_ends()
    {
        Enter(new Hero { Level = 31, Prepare = static saved => saved.Info.gold = 0 });
        var questId = Stage.Lesson("DungeonGuide");
        // Follows the tutorial without Finish, so that the message about the gold is checked
        // before the wait for the quest's end.
        Play(Stage.FollowTutorial());
        AssertToast("UIDungeonNoGold");
        Assert.True(UIManager.IsShown<PopupHudMessageBox>());
        Until(() => Player.FindQuest(questId) is null);
    }

    /// <summary>
    /// At 3 metres the full 1200 gold must remain; at 25 metres 1000 is taken and 200 is left.
    /// </summary>
    [Theory]
    [InlineData(3, 0)]
    [InlineData(25, 1000)]
    public void The_dungeon_tutorial_costs_gold_only_if_the_hero_is_far_from_the_keeper(float metres, int price)
    {
        const int tombKeeper = 2017;
        Enter(new Hero { Level = 22, ZoneId = Forest, Prepare = static saved => saved.Info.gold = 1200 });
        var keeper = Player.Zone.Actors.First(static actor => actor.Record.characterId == tombKeeper);
        Play(Stage.StepTo(keeper.Position.X + metres, keeper.Position.Z));
        Finish(Stage.Lesson("DungeonGuide"));
        // The price is compared once the hero stands within reach of the keeper, so the journey is
        // over by then.
        Until(() => Stage.IsPlaying && Player.Actor.Reaches(keeper));
        Assert.Equal(1200 - price, Player.Character.Info.gold);
    }

    [Fact]
    public void The_tutorial_on_entering_a_dungeon_can_be_completed() => Finish(Begin("DungeonEnter", zoneId: Forest));

    [Fact]
    public void The_tutorial_on_saved_places_saves_one_place()
    {
        Finish(Begin("Map2"));
        Assert.Single(Player.Character.Places);
    }

    [Fact]
    public void The_free_pet_tutorial_gives_the_hero_one_pet()
    {
        var questId = Begin("FreePet");
        Play(Stage.FollowTutorial());
        // The same quest is followed twice: once above and once more in Finish, after which it
        // ends. The next quest id is then finished as well.
        Finish(questId);
        Assert.Single(Player.Character.Pets);
        Finish(questId + 1);
    }

    [Fact]
    public void Skipping_the_free_pet_tutorial_also_skips_its_second_part()
    {
        var questId = Begin("FreePet");
        Play(Stage.FollowTutorial(1));
        Click("btn_skip");
        Until(() => Player.FindQuest(questId) is null);
        // With the quest gone, no further tutorial may be open for its second part.
        Assert.Null(Stage.Tutorial);
    }

    [Fact]
    public void The_guild_tutorial_shows_a_guild_member_only_the_own_guild()
    {
        Enter(new Hero { Level = 31 });
        // The guild is founded before the lesson, so the tutorial meets a member from its first
        // scene.
        Stage.FoundGuild("Stars");
        var questId = Stage.Lesson("Guild");
        Play(Listened());
        Assert.True(UIManager.IsShown<WindowGuildManage>());
        Finish(questId);

        // Wraps FollowTutorial and hands on each frame after checking that neither text for heroes
        // without a guild is visible. Checking within the loop catches a text that shows only
        // briefly.
        IEnumerable Listened()
        {
            foreach (var frame in Stage.FollowTutorial(5))
            {
                Assert.False(Sees("Tutorial_Guild_3"));
                Assert.False(Sees("Tutorial_Guild_4"));
                yield return frame;
            }
        }
    }

    [Fact]
    public void The_notice_board_tutorial_does_not_require_a_second_wanted_quest()
    {
        const int WantedSlimes = 20011;
        Enter(new Hero { Level = 14, ZoneId = Forest, At = new(22, 204) });
        // The hero already holds a wanted quest when the lesson starts. It must be enough for the
        // tutorial and still be there afterwards.
        Stage.GiveQuest(WantedSlimes);
        Stage.GiveQuest(LessonOnBoards);
        Finish(LessonOnBoards);
        Assert.Contains(Player.Character.Quests, static quest => quest.questId == WantedSlimes);
    }

    [Fact]
    public void No_shop_opens_below_a_tutorial()
    {
        Enter(new Hero { Level = 31, At = new(100, 94) });
        Until(() => Zone.FindCharacterByCharId(Merchant) != null);
        Stage.Lesson("QuickSlot");
        Pass(2.5f);
        // Sends the hero walking to the merchant just before the tutorial comes up.
        ZonePlayer.Instance.Pick(Zone.FindCharacterByCharId(Merchant), isAuto: false, isInteraction: true);
        Until(() => Stage.Tutorial != null);
        // The hero set out from X 100, so a value up to 99 shows that the walk had begun when the
        // tutorial appeared.
        Assert.InRange(Me.Transform.Position.X, 87, 99);
        // Leaves time for a walk that was not stopped to reach the merchant and open the shop.
        Pass(8);
        Assert.True(Stage.Tutorial != null);
        Assert.False(UIManager.IsShown<WindowNpcShop>());
    }

    [Fact]
    public void The_back_key_continues_the_letter_of_the_awakening_tutorial()
    {
        var questId = Begin("Awaken");
        Until(() => Sees("Tutorial_Letter"));
        // The second text is listed twice on purpose of the sequence: the third press of the back
        // key still leaves it in view.
        foreach (var words in (string[])["Tutorial_Letter_1", "Tutorial_Letter_2", "Tutorial_Letter_2"])
        {
            UI.OnBtnBack();
            Assert.True(Sees(words));
        }
        Finish(questId);
    }

    [Fact]
    public void A_hero_who_dies_during_the_letter_of_the_awakening_tutorial_can_revive()
    {
        var questId = Begin("Awaken");
        Until(() => Sees("Tutorial_Letter"));
        Stage.Fall();
        Pass(5);
        // The letter's touch areas are clicked in the order in which it shows them, so that it
        // ends and the button for reviving can be reached.
        foreach (var touched in (string[])["mail_fade_in", "npc_talk_touch_rect", "awaken_npc_talk_touch_rect"])
        {
            Click(touched);
            Pass(1);
        }
        Pass(3);
        Click("btn_restartstartpoint");
        Finish(questId);
    }

    [Fact]
    public void The_letter_of_the_awakening_tutorial_does_not_cover_the_reconnect_question()
    {
        Begin("Awaken");
        Until(() => Sees("Tutorial_Letter"));
        Stage.CutConnection();
        // The button has to be pressable, not merely present, since a letter lying over it would
        // keep it from being clicked.
        Until(() => ScreenQuery.Objects("PopUpMessageBox/btn_ok2").Exists(ScreenQuery.CanBePressed));
        Click("PopUpMessageBox/btn_ok2");
        // After the reconnect the letter has to appear again, as its quest was not finished.
        Until(() => Stage.IsPlaying && Sees("Tutorial_Letter"));
    }

    /// <summary>
    /// The deaths fall before and around the moment when the tutorial comes up.
    /// </summary>
    [Theory]
    [InlineData(1)]
    [InlineData(2.7f)]
    [InlineData(3.1f)]
    public void A_hero_who_dies_as_a_tutorial_starts_can_revive(float seconds)
    {
        Enter(new Hero { Level = 31 });
        Stage.Lesson("QuickSlot");
        Pass(seconds);
        Stage.Fall();
        // Watches for four seconds, eight times half a second, and skips a tutorial whenever one
        // is open, so a late one cannot block the revival.
        for (var waits = 0; waits < 8; waits++)
        {
            if (Stage.Tutorial != null)
                Stage.Tutorial!.Skip();
            Pass(0.5f);
        }
        Click("btn_restartstartpoint");
        Until(() => !Me.GetCharacterAi().IsDead());
    }

    [Theory]
    [InlineData("skip")]
    [InlineData("death")]
    [InlineData("lost connection")]
    public void A_tutorial_ignores_clicks_beside_its_target_but_can_be_left(string way)
    {
        var questId = Begin("Equip");
        Play(Stage.FollowTutorial(1));
        // Touches the area beside the target; scene 1 must stay, which shows that the click was
        // ignored.
        Press(Stage.Tutorial!, "scene1_touch");
        Assert.Equal(1, Stage.Tutorial!.CurrentSceneNumber);
        if (way == "skip")
            Click("btn_skip");
        else if (way == "death")
            Stage.Fall();
        else
            Stage.CutConnection();
        // Whichever way was taken, the input lock must be lifted before anything else is clicked.
        Until(() => !UI.isOnTutorial);
        if (way == "death")
            Click("btn_restartstartpoint");
        // Skipping and death end the quest. After a lost connection the test makes no demand on
        // it.
        if (way != "lost connection")
            Until(() => Player.FindQuest(questId) is null);
    }
}
