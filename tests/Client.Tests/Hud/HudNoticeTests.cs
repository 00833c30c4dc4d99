/*
 * Each test here provokes a notice, bar or timer, lets game time pass and then checks what the HUD
 * shows. All but the last enter a game through the inherited helpers, then either let Stage cause
 * an event, such as a gift or a new level, or open a popup directly. Frames and Seconds move the
 * game on, so a check made without them sees only what changes at once. Sees searches the screen
 * for a text or key, while Part gives the widget itself for its labels and places. The last test
 * needs no game and runs two timer components on a bare scene object.
 */
using Engine;
using VYRClient;
using VYRShareLib;

namespace ClientTests;

/// <summary>Tests the content, position and duration of temporary parts of the HUD: notices of gained gold and levels, banners, bars and timers.</summary>
public sealed class HudNoticeTests : HudGame
{
    [Fact]
    public void A_new_gold_gain_replaces_the_previous_line_in_the_HUD()
    {
        EnterAlone();
        var gold = DataManager.Instance.GetConfigConstatant().goldItemId;
        Stage.Give(gold, 1500);
        Stage.Give(gold, 2500);
        Assert.True(Sees("+2,500"));
        // No time passes between the two gifts, so the first line cannot have expired. Its absence
        // shows that the second gift replaced it.
        Assert.False(Sees("+1,500"));
        Stage.Level(13);
        Frames(2);
        Assert.Equal("13", Part<WidgetLevelUp>().GetLabel("lbl_level"));
        // This wait outlasts both the gold line and the level-up banner, neither of which is
        // closed by hand.
        Seconds(4.2f, 0.1f);
        Assert.False(Sees("+2,500"));
        Assert.False(Sees("Hud_LevelUp"));
        // Sees covers only what is on the screen. This checks that no card is left below the
        // widget either, so cards cannot pile up with each gain.
        Assert.Empty(Part<WidgetBattleResultInfo>().Object.AllInChildren<CardBattleResultInfo>());
    }

    [Fact]
    public void A_new_level_names_the_stats_that_rose_and_the_points_gained()
    {
        EnterAlone(1);
        Stage.Level(5);
        Frames(2);
        var lines = Part<PopupLevelupState>().Object.AllInChildren<ListCardLevelUpState>(false).Select(static card => card.levelupState.msg).ToList();
        Assert.Equal(2, lines.Count);
        // The names are joined with slashes, so a stat without a name would leave an empty part:
        // "A//B" splits into "A", "" and "B".
        Assert.All(lines, static line => Assert.All(line.Split('/'), static name => Assert.NotEmpty(name)));
        // A space is a place where a label may wrap, so the line with the stats must not contain
        // one.
        Assert.False(lines[0].Contains(' '), "A line could break within a stat's name");
        Assert.Contains(Text("UI_LevelUp_Effect_info_Skillpoint_decrease"), lines[1]);
        Seconds(3);
        Assert.Null(UIManager.Shown<PopupLevelupState>());
    }

    [Fact]
    public void A_long_message_fits_its_background_on_a_narrow_screen()
    {
        EnterAlone();
        Screen.SetSize(960, 1080);
        var toast = PopupHudMessageBox.Show("You lack materials. Enchanted or worn gear does not count.", 3, 0)!;
        Frames(3);
        var ground = toast.Object.AllInChildren<Sprite>().Single();
        // The difference is the room that the background leaves beside the text, both sides
        // together. A text 500 wide needs a background of 620 to 800. Below that the text comes
        // too close to the edge or runs over it, and above it the background has not followed the
        // text.
        Assert.InRange(ground.Width - toast.GetUIEventObjectMust<Label>("la_msg").OwnSize.X, 120, 300);
    }

    [Fact]
    public void Loot_glows_by_its_worth()
    {
        const int bread = 1021, runestone = 1331, epicAxe = 2111300, legendaryAxe = 2111500;
        EnterAlone();
        // Pairs each item with the id of the effect expected for it. The runestone and the epic
        // axe share one id.
        foreach (var (item, glow) in new[] { (bread, 14), (runestone, 16), (epicAxe, 16), (legendaryAxe, 17) })
        {
            ZoneManager.Instance.PlayEffectLootItem(Me, Me.Transform.Position, 1, [new Item { itemId = item }]);
            // Other effects may be playing too, so only the three glow ids are kept. Comparing
            // with a list of one also fails if two glows play at once.
            Assert.Equal([glow], EffectManager.PlayingIds.Intersect([14, 16, 17]));
            // The glow has to end before the next item drops, or its id would still be in the list
            // at the next check.
            Seconds(4.1f, 0.1f);
        }
    }

    [Fact]
    public void The_experience_bar_is_full_at_the_highest_level()
    {
        // The level is read from the game's constants, so the test stays at the top if the highest
        // level changes.
        EnterAlone((short)DataManager.Instance.GetConfigConstatant().maxLevel);
        Assert.Equal("100%", Part<WidgetHudCharacterStatus>().GetLabel("lbl_exppercent1"));
    }

    [Fact]
    public void Status_effects_are_listed_with_their_remaining_time_and_a_description()
    {
        EnterAlone();
        // 25 * 3600 + 150 seconds are 25 hours, 2 minutes and 30 seconds. More than a day shows
        // that the hours do not wrap at 24, and the spare 30 seconds keep the minute at 2 while
        // the test runs.
        Stage.Effect(7303, 25 * 3600 + 150);
        Stage.Effect(7701);
        var status = Part<WidgetHudCharacterStatus>();
        Assert.True(status.GetVisible("spr_rena_2"));
        Assert.False(status.GetVisible("obj_monsterBuff"));
        // Two effects were given, but just one card may appear. Assert.Single checks this and
        // returns the card to press.
        Press(Assert.Single(status.Object.AllInChildren<CardBuff>()).Object);
        ClickText(Text("UIRemainingHourandSec", 25, 2));
        Assert.Equal(Text("UITimeMinute1", 30).TrimEnd(), Part<PopupHudBuffTooltip>().GetLabel("lbl_cooltime"));
        UIManager.Delete<PopUpHudBuff>();
        Seconds(0.2f);

        Click("btn_rena");
        Assert.StartsWith("25:02:", Part<PopupHudRena>().GetLabel("lbl_remainTime1"));
        // The end lies 1.5 seconds ahead and the wait below lasts 2, so the countdown passes its
        // end and must stop at zero instead of running on. Opening this popup also has to close
        // the one before it.
        PopupHudFountain.ShowUI(eFountainType.Gold, 0, GameManager.Instance.GetServerLocalTime().AddSeconds(1.5));
        Assert.False(UIManager.IsShown<PopupHudRena>());
        Seconds(2, 0.1f);
        Assert.True(Sees("00:00:00"));
        // The icon was checked as hidden further up, so this effect is what turns it on.
        Stage.Effect(10011);
        Assert.True(status.GetVisible("obj_monsterBuff"));

        Click("btn_rena");
        Click("btn_charge");
        Until(() => Sees("CashShop_502"));
    }

    [Fact]
    public void A_hidden_area_banner_is_deleted_after_its_time()
    {
        EnterAlone();
        // No area has the id -1, and the call answers with null instead of an empty banner.
        Assert.Null(PopupHudZoneNotify.Show(Meadow, -1, ""));
        var banner = PopupHudZoneNotify.Show(Meadow, SceneLoader.Instance.GetZoneData()!.areaSettingData[1].areaId, "!")!;
        Assert.EndsWith("!", banner.GetLabel("lbl_name"));
        // Hiding must not stop the banner's clock. Otherwise hidden banners would stay in memory
        // and never be deleted.
        banner.Hide();
        Seconds(5.2f, 0.1f);
        // The variable still holds its reference, so Assert.Null would fail here. The == operator
        // of the type is what reports a deleted object as null.
        Assert.True(banner == null);

        PopupFountainMessage.ShowUI("Mira", 5000, 0, 0, 0, eFountainType.Gold);
        // The second message has neither a name nor gold. Nothing of the first may remain in the
        // labels, although this call has no values to overwrite them with.
        PopupFountainMessage.ShowUI(name: null, 0, Potion, 0, 0, eFountainType.Gold);
        Assert.False(Sees("Mira"));
        Assert.False(Sees("5,000"));
    }

    [Fact]
    public void A_full_screen_window_hides_the_area_banner()
    {
        const string mark = "(here)";
        EnterAlone();
        Seconds(8, 0.1f);
        Announce();
        Assert.True(Sees(mark));
        UIManager.Open<WindowOption>();
        Frames(2);
        Assert.False(Sees(mark));
        // Announced while the window is open, the banner must stay out of sight, yet be there as
        // soon as the back key closes the window.
        Announce();
        Assert.False(Sees(mark));
        PressBack();
        Assert.True(Sees(mark));

        void Announce()
        {
            PopupHudZoneNotify.Show(Meadow, SceneLoader.Instance.GetZoneData()!.areaSettingData[1].areaId, mark);
            Frames(2);
        }
    }

    [Fact]
    public void A_new_level_and_notices_show_at_once_above_an_open_window()
    {
        EnterAlone();
        var window = UIManager.Open<WindowOption>()!;
        Frames(2);
        Stage.Level(13);
        Toast.Show("an answer");
        PopupHudMessageBoxWith.Show("A raid", "", 3, isDontClose: false);
        PopupHudMessageGM.Show(new GMMsg { msg = "A restart", fontColor = Color.White, showTime = 3 });
        // Half a second is well within the three seconds given to the notices, so all of them have
        // to be visible together.
        Seconds(0.5f);
        Assert.All([Text("Hud_LevelUp"), "an answer", "A raid", "A restart"], line => Assert.True(Sees(line), line));
        UIBase[] notices = [Part<WidgetLevelUp>(), Part<PopupHudMessageBox>(), Part<PopupHudMessageBoxWith>(), Part<PopupHudMessageGM>()];
        // A higher render queue is drawn later and so on top. Taking the window's highest value
        // means that a notice must beat each of its sprites: if that value is 3010, a notice needs
        // at least 3011.
        var windowQueue = window.Object.AllInChildren<Sprite>().Max(static sprite => sprite.RenderQueue);
        Assert.All(notices, notice => Assert.InRange(notice.Object.GetInChildren<Sprite>()!.RenderQueue, windowQueue + 1, int.MaxValue));
        var places = notices.Select(static notice => AreaOf(notice.GetComponent<Widget>()!)).ToArray();
        // Each place is compared only with those before it, so each pair is checked once and no
        // place with itself. Four places give 0 + 1 + 2 + 3 = 6 pairs.
        Assert.All(places, (place, index) => Assert.DoesNotContain(places[..index], other => other.Overlaps(place)));
    }

    /// <summary>
    /// The long text on the wide screen and the short one on the narrow screen expect different
    /// positions, which the last argument states.
    /// </summary>
    [Theory]
    [InlineData(1920, "Join the Grizzek the Goblin Chief raid from a town, through the guild window.", true)]
    [InlineData(1440, "The battle is over.", false)]
    public void Messages_and_achievements_cover_neither_the_gold_nor_the_result_of_a_battle(int width, string text, bool isMessageCentred)
    {
        EnterAlone();
        Screen.SetSize(width, 1080);
        var gold = Part<WidgetHudCurrency>().GetUIEventObjectMust<Widget>("lbl_gold");
        var outcome = UIManager.Open<PopupManorResult>()!.GetUIEventObjectMust<Widget>("grp_victory");
        var message = PopupHudMessageBox.Show(text, 3, 0)!;
        var achievement = UIManager.Open<PopupAchievementMessage>()!;
        achievement.Show(achievementId: 60081);
        Seconds(0.5f);
        var places = new[] { gold, outcome, message.Object.GetInChildren<Sprite>()!, achievement.Object.GetInChildren<Sprite>()! }.Select(AreaOf).ToArray();
        Assert.All(places, (place, index) => Assert.DoesNotContain(places[..index], other => other.Overlaps(place)));
        // The achievement serves as the reference for the centre: places[2] is the message and
        // places[3] the achievement. An equal X means that the message was not moved aside.
        Assert.Equal(isMessageCentred, places[2].Center.X == places[3].Center.X);
    }

    [Fact]
    public void Queued_banners_are_shown_for_three_seconds_each_in_order_of_priority()
    {
        EnterAlone();
        // A notice left over from entering would delay the queue and shift the three-second turns
        // measured below.
        Seconds(6, 0.1f);
        // The banners are added in another order than the one expected below, so a queue that
        // ignored priority would fail: the find is added second but shown last.
        ChatManager.Instance.AddPopupHudMessageBoxBoss("Grizzek", "is awake");
        ChatManager.Instance.AddPopupHudMessageGetItem("a find", 3, 0);
        ChatManager.Instance.AddPopupHudZoneNotify(Meadow, 1000);
        ChatManager.Instance.AddPopupHudMessageBoxWith("A siege", "", 3);
        var area = Text(SceneLoader.Instance.GetZoneData()!.areaSettingData.Find(static area => area.areaId == 1000)!.areaNotifyKey!);
        string[] banners = ["is awake", "A siege", area, "a find"];
        foreach (var banner in banners)
        {
            // Checks in the middle of each turn, at 1.5, 4.5, 7.5 and 10.5 seconds, which leaves
            // room for small delays at the changes. The list of one also fails if two banners are
            // visible together.
            Seconds(1.5f, 0.1f);
            Assert.Equal([banner], banners.Where(Sees));
            Seconds(1.5f, 0.1f);
        }
    }

    [Theory]
    [InlineData(1920)]
    [InlineData(1728)]
    [InlineData(1440)]
    public void The_matchmaking_timer_and_the_level_up_card_cover_no_other_part_of_the_HUD(int width)
    {
        EnterAlone();
        Screen.SetSize(width, 1080);
        var timer = UIManager.Open<WidgetHudDungeonTimer>()!;
        var manor = UIManager.Open<WidgetHudManor>()!;
        var whisper = UIManager.Open<WidgetHudChat>()!;
        var gains = UIManager.Open<PopupLevelupState>()!.GetComponent<Widget>()!;
        var progress = PopupHudMessageBoxQuestProgress.Show("(1/6)")!;
        // The widgets need some frames to take their places for the new screen size before they
        // are measured.
        Frames(3);
        Assert.False(PlateOf(timer).Overlaps(PlateOf(manor)));
        Assert.False(PlateOf(whisper).Overlaps(AreaOf(gains)));
        Assert.False(PlateOf(progress).Overlaps(AreaOf(gains)));

        // Measures the first sprite found below the UI instead of its whole widget. The popup with
        // the gained stats is measured by its own widget.
        static Rect PlateOf(UIBase ui) => AreaOf(ui.Object.GetInChildren<Sprite>()!);
    }

    [Theory]
    [InlineData(2520)]
    [InlineData(1920)]
    [InlineData(1728)]
    [InlineData(1440)]
    public void The_level_up_banner_covers_neither_a_new_quest_nor_a_message(int width)
    {
        const int questWithPopup = 10051, axe = 2111200;
        EnterAlone();
        Seconds(6, 0.1f);
        Screen.SetSize(width, 1080);
        Stage.GiveQuest(questWithPopup);
        // The quest's popup does not open at once, and the other notices should come while it is
        // already there.
        Until(() => UIManager.Shown<PopupHudQuestNew>() != null);
        var quest = Part<PopupHudQuestNew>();
        // The axe is better gear, so it raises the alarm whose item is measured below.
        Stage.Give(axe);
        Stage.Level(13);
        UIManager.Open<WidgetHudChatExpand>();
        Toast.Show("an answer");
        // All the notices are measured at this one moment, so the pause must be long enough for
        // them to appear and too short for them to go.
        Seconds(0.6f);
        var banner = AreaOf(Part<WidgetLevelUp>().GetUIEventObjectMust<Widget>("lbl_level"));
        Widget[] others =
        [
            quest.GetUIEventObjectMust<Widget>("lbl_desc"), quest.GetUIEventObjectMust<Widget>("btn_quest_accept"),
            Part<PopupHudMessageBox>().GetComponent<Widget>()!, Part<PopupLevelupState>().GetComponent<Widget>()!,
            Part<PopupHudAlarm>().GetUIEventObjectMust<Widget>("obj_item"), Part<WidgetHudChatExpand>().GetComponent<Widget>()!,
        ];
        Assert.DoesNotContain(others, other => banner.Overlaps(AreaOf(other)));
    }

    /// <summary>A banner reacts only to the back key, so all other keys must keep their function.</summary>
    [Fact]
    public void Keys_work_while_a_banner_is_shown()
    {
        EnterAlone();
        Seconds(8, 0.1f);
        Meet(Merchant, 1, 1);
        UIManager.Open<PopupHudManorNotice>()!.SetMessage("The guardian has come");
        // Sixty seconds keep the banner up for the whole test, so each key below is pressed while
        // it is shown.
        PopupHudMessageBoxWith.Show("A raid", "", 60, isDontClose: false);
        Frames(3);
        Press(Key.Enter);
        Frames(3);
        Assert.True(GameManager.IsTyping, "Enter opens no chat");
        // As long as the chat's input field is selected, a letter key would go into the text.
        // Clearing the selection gives E back to the game.
        UIEvents.Selected = null;
        UIManager.Hide<WidgetHudChatExpand>();
        Frames(3);
        Assert.True(Sees("A raid"));
        Press(Key.E);
        // The message about a missing target comes from the attack itself, so it proves that the
        // key got through.
        Assert.True(Sees("UIBattleMsgNoTarget"));
    }

    [Fact]
    public void The_gathering_bar_retries_each_second_and_a_waiting_bar_ends_by_itself()
    {
        const int herb = 3001;
        EnterAlone();
        var tries = 0;
        var ends = 0;
        // Counts the calls of the delegate. The same counter later shows whether the gathering
        // goes on behind the next bar.
        WidgetHudProgress.ShowCollectableCollectionUI(7, herb).SetCollectedDelegate((_, _) => tries++);
        Seconds(3.5f);
        Assert.Equal(2, tries);

        WidgetHudProgress.ShowUI(eUIProgressType.EnterLatiumDungeon, 0, 0, isPlayInteractionMotion: false, isShowEnterMessage: true, isBackgroundGather: false, 1)
            .SetEndProgressFunction(() => ends++);
        // Ends the gathering only. The waiting bar has taken over by now and must survive this
        // call, so isCollecting stays true.
        WidgetHudProgress.HideCollectableCollectionUI();
        Assert.True(UI.isCollecting);
        Assert.True(Sees(Text("UIsystemMsgAdmittance", 1)));
        Seconds(3);
        // The tries are still 2, so the replaced gathering made no more calls. The waiting bar has
        // called its end function once and reset isCollecting without being hidden from outside.
        Assert.Equal((2, 1, false), (tries, ends, UI.isCollecting));
    }

    [Fact]
    public void A_restarted_timer_counts_from_zero()
    {
        var holder = new SceneObject();
        var timer = holder.AddComponent<UITime>();
        var coolDown = holder.AddComponent<UICoolDown>();
        List<float> ticks = [];
        List<int> ended = [];
        timer.EventTick = ticks.Add;
        coolDown.CoolTimeEnd = ended.Add;
        timer.StartTimer(30, 1);
        // Started again before any time has passed, the timer must drop the run of 30 seconds.
        timer.StartTimer(2, 1);
        coolDown.StartCooldown(1, 1, 11);
        coolDown.StartCooldown(2, 2, 22);
        Seconds(3);
        // The ticks stop at 2, the length of the second start. Had the first run gone on, a later
        // tick would follow within the three seconds.
        Assert.Equal([1, 1, 2], ticks);
        // The first cooldown of one second would have reported 11 long before now, so only the
        // second one is still alive.
        Assert.Equal([22], ended);
    }
}
