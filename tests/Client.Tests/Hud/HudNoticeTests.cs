using Engine;
using VYRClient;
using VYRShareLib;

namespace ClientTests;

/// <summary>What comes and goes by itself: gains, banners, bars and timers.</summary>
public sealed class HudNoticeTests : HudGame
{
    [Fact]
    public void A_gain_replaces_the_line_of_its_kind_and_a_level_has_its_banner()
    {
        EnterAlone();
        var gold = DataManager.Instance.GetConfigConstatant().goldItemId;
        Stage.Give(gold, 1500);
        Stage.Give(gold, 2500);
        Assert.True(Sees("+2,500") && !Sees("+1,500"));
        Stage.Level(13);
        Frames(2);
        Assert.Equal("13", Part<WidgetLevelUp>().GetLabel("lbl_level"));
        Seconds(4.2f, 0.1f);
        Assert.False(Sees("+2,500") || Sees("Hud_LevelUp"));
        Assert.Empty(Part<WidgetBattleResultInfo>().Object.AllInChildren<CardBattleResultInfo>());
    }

    [Fact]
    public void A_new_level_tells_what_the_numbers_beside_the_portrait_rise_by_and_of_points_that_can_be_spent()
    {
        EnterAlone(1);
        var own = ZonePlayer.OwnCharacter!.GetCharacterAi();
        var (attack, health) = (own.SimulDmg(), own.GetMaxHP());
        Stage.Level(2);
        Frames(2);
        Assert.True(Sees($"{CharacterUtil.GetStatName(eStat.Dmg)} +{own.SimulDmg() - attack}"));
        Assert.True(Sees($"{CharacterUtil.GetStatName(eStat.HpMax)} +{own.GetMaxHP() - health}"));
        Assert.False(Sees("UI_LevelUp_Effect_info_Skillpoint_decrease"));
        Stage.Level(5);
        Frames(2);
        Assert.True(Sees("UI_LevelUp_Effect_info_Skillpoint_decrease"));
    }

    [Fact]
    public void What_a_boss_leaves_has_a_banner()
    {
        EnterAlone();
        foreach (var (characterId, isTold) in new[] { (Slime, false), (ActBoss, true) })
        {
            var prey = Meet(characterId, 0, 8).GetCharacterAi().zId;
            Stage.Run(() => LocalServer.Goods.Give(Player, new SC_ItemObtain { obtainType = SC_ItemObtain.eObtainType.Monster, monsterzId = prey }, [new(Potion, 3)]));
            // The name of the place comes first.
            Seconds(isTold ? 1 : 6, 0.1f);
            Assert.Equal(isTold, Sees(Text("UIEventMsgRewardItem")));
        }
    }

    [Fact]
    public void The_last_level_shows_a_full_bar()
    {
        EnterAlone((short)DataManager.Instance.GetConfigConstatant().maxLevel);
        Assert.Equal("100%", Part<WidgetHudCharacterStatus>().GetLabel("lbl_exppercent1"));
    }

    [Fact]
    public void Effects_are_listed_with_their_time_and_explained()
    {
        EnterAlone();
        Stage.Effect(7303, 25 * 3600 + 150);
        Stage.Effect(7701);
        var status = Part<WidgetHudCharacterStatus>();
        Assert.True(status.GetVisible("spr_rena_2") && !status.GetVisible("obj_monsterBuff"));
        Press(Assert.Single(status.Object.AllInChildren<CardBuff>()).Object);
        ClickText(Text("UIRemainingHourandSec", 25, 2));
        Assert.Equal(Text("UITimeMinute1", 30).TrimEnd(), Part<PopupHudBuffTooltip>().GetLabel("lbl_cooltime"));
        UI.DeleteUI(UIName.POPUP_HUD_BUFF);
        Seconds(0.2f);

        Click("btn_rena");
        Assert.StartsWith("25:02:", Part<PopupHudRena>().GetLabel("lbl_remainTime1"));
        PopupHudFountain.ShowUI(eFountainType.Gold, 0, GameManager.Instance.GetServerLocalTime().AddSeconds(1.5));
        Assert.False(UI.IsShow(UIName.POPUP_HUD_RENA));
        Seconds(2, 0.1f);
        Assert.True(Sees("00:00:00"));
        Stage.Effect(10011);
        Assert.True(status.GetVisible("obj_monsterBuff"));

        Click("btn_rena");
        Click("btn_charge");
        Until(() => UIManager.Shown<WindowBmShop>() is { } shop && shop.GetTutorialTargetCardBtn(502) != null);
    }

    [Fact]
    public void A_banner_goes_also_when_it_was_hidden_and_the_fountain_forgets_its_last_gift()
    {
        EnterAlone();
        Assert.Null(PopupHudZoneNotify.Show(Meadow, -1, ""));
        var banner = PopupHudZoneNotify.Show(Meadow, SceneLoader.Instance.GetZoneData()!.areaSettingData[1].areaId, "!")!;
        Assert.EndsWith("!", banner.GetLabel("lbl_name"));
        banner.Hide();
        Seconds(5.2f, 0.1f);
        Assert.True(banner == null);

        PopupFountainMessage.ShowUI("Mira", 5000, 0, 0, 0, eFountainType.Gold);
        PopupFountainMessage.ShowUI(null, 0, Potion, 0, 0, eFountainType.Gold);
        Assert.False(Sees("Mira") || Sees("5,000"));
    }

    [Fact]
    public void A_level_behind_a_window_is_told_after_a_journey()
    {
        EnterAlone();
        Click("btn_dashboard");
        Click("btn_option");
        Frames(5);
        Stage.Level(13);
        Seconds(1);
        Assert.False(Sees("Hud_LevelUp"));
        Play(Stage.Travel(Meadow));
        Click("btn_close");
        UI.HideUI(UIName.WIDGET_MENU);
        Until(() => Sees("Hud_LevelUp"), 6);
    }

    [Fact]
    public void A_level_that_a_cut_line_took_away_unread_is_told_after_it()
    {
        EnterAlone();
        Stage.Level(13);
        Seconds(0.5f);
        CutLine();
        Until(() => Sees("Hud_LevelUp"), 6);
    }

    [Fact]
    public void A_new_level_takes_the_place_of_a_banner_which_then_comes_again_and_lies_below_windows()
    {
        EnterAlone();
        Seconds(6, 0.1f);
        var area = SceneLoader.Instance.GetZoneData()!.areaSettingData[1];
        ChatManager.Instance.AddPopupHudZoneNotify(Meadow, area.areaId);
        Frames(2);
        Assert.Equal(UI.GetUIPanel(UIManager.eUIPanelType.Widget)!.Transform, Part<PopupHudZoneNotify>().Transform.Parent);
        Stage.Level(13);
        Frames(2);
        Assert.True(Sees("Hud_LevelUp") && !Sees(area.areaNotifyKey!));
        Seconds(3, 0.1f);
        Assert.True(!Sees("Hud_LevelUp") && Sees(area.areaNotifyKey!));
    }

    [Theory]
    [InlineData(0.3f, true)]
    [InlineData(0.7f, false)]
    public void A_banner_comes_again_only_if_it_was_covered_before_it_could_be_read(float seconds, bool isAgain)
    {
        EnterAlone();
        Seconds(6, 0.1f);
        ChatManager.Instance.AddPopupHudMessageBoxBoss("Grizzek", "is awake");
        Seconds(seconds, 0.1f);
        Assert.True(Sees("is awake"));
        UIManager.Open<WindowOption>();
        Seconds(4, 0.1f);
        UI.HideUI(UIName.WINDOW_OPTION);
        Assert.Equal(isAgain, Told(4, ["is awake"]).Count > 0);
    }

    [Fact]
    public void What_happens_behind_a_window_is_told_when_it_closes_once_and_in_order()
    {
        EnterAlone();
        Seconds(6, 0.1f);
        var area = SceneLoader.Instance.GetZoneData()!.areaSettingData[1];
        Click("btn_dashboard");
        Click("btn_option");
        Frames(5);
        Stage.Level(12);
        Stage.Level(13);
        ChatManager.Instance.AddPopupHudZoneNotify(Meadow, area.areaId);
        ChatManager.Instance.AddPopupHudMessageBoxBoss("Grizzek", "is awake");
        PopupHudMessageBoxQuestProgress.Show("(1/3) boars", 7);
        PopupHudMessageBoxQuestProgress.Show("(2/3) boars", 7);
        PopupHudMessageBoxQuestProgress.Show("all found");
        string[] banners = [Text("Hud_LevelUp"), "is awake", Text(area.areaNotifyKey!)], counts = ["(2/3) boars", "all found"];
        Assert.Empty(Told(6, [.. banners, .. counts, "(1/3) boars"]));

        Click("btn_close");
        UI.HideUI(UIName.WIDGET_MENU);
        var told = Told(14, [.. banners, .. counts, "(1/3) boars"]);
        Assert.Equal(banners, told.Except(counts));
        Assert.Equal(counts, told.Intersect(counts));
        Assert.Equal(banners.Length + counts.Length, told.Count);
    }

    [Fact]
    public void News_that_waited_for_a_window_speak_the_language_chosen_there()
    {
        EnterAlone();
        Seconds(6, 0.1f);
        Click("btn_dashboard");
        Click("btn_option");
        Frames(5);
        PopupHudMessageBoxWith.ShowNews(static () => Localization.Get("UI_WorldBossRaid_OpenMessage"), 3);
        PopupHudMessageBoxQuestProgress.Show(static () => Localization.Get("UI_GuildBattle_QuestComplet"));
        WindowOption.SetLanguage("English");
        Click("btn_close");
        UI.HideUI(UIName.WIDGET_MENU);
        string[] english = [Text("UI_WorldBossRaid_OpenMessage"), Text("UI_GuildBattle_QuestComplet")];
        Assert.Equal(english, Told(14, english));
    }

    /// <summary>A message that has risen to the top steps down in the same frame.</summary>
    [Fact]
    public void No_message_lies_on_a_plate_that_comes_up_after_it()
    {
        EnterAlone();
        PopupHudMessageBox.Show("You have arrived.", 5, 0);
        Seconds(0.5f);
        var message = Part<PopupHudMessageBox>().GetUIEventObjectMust<Label>("la_msg");
        WidgetHudTime.Open().StartPartyDungeon(60, eTimerDirection.Forward);
        var plate = Part<WidgetHudTime>().Object.GetInChildren<Sprite>()!;
        for (var i = 0; i < 20; i++)
        {
            Frames(1);
            Assert.False(UIManager.AreaOf(plate).Overlaps(UIManager.AreaOf(message)), $"after {i} frames");
        }
    }

    [Fact]
    public void What_a_new_level_teaches_is_told_after_its_banner()
    {
        EnterAlone();
        Seconds(6, 0.1f);
        Stage.Level(30);
        Seconds(1);
        Assert.True(Sees("Hud_LevelUp") && UIManager.Shown<PopupHudMessageGetItem>() == null);
        Until(() => UIManager.Shown<PopupHudMessageGetItem>() != null, 8);
        Assert.False(Sees("Hud_LevelUp"));
    }

    [Fact]
    public void The_note_on_changed_stats_is_not_seen_on_a_window()
    {
        EnterAlone();
        var lines = PopupStatChange.ShowAfterStat()!.GetUIEventObjectMust<Widget>("obj_lines");
        Seconds(0.5f);
        Assert.Equal(1, lines.Alpha);
        var window = UIManager.Open<PopupItemRestoration>()!;
        Seconds(0.5f);
        Assert.Equal(0, lines.Alpha);
        window.Hide();
        Seconds(0.3f);
        Assert.Equal(1, lines.Alpha);
    }

    /// <summary>Some banners are hidden when their time is over, others only switched off.</summary>
    [Fact]
    public void Neither_progress_nor_a_lesson_waits_for_a_banner_that_has_gone()
    {
        EnterAlone();
        Seconds(8, 0.1f);
        Action[] banners =
        [
            static () => PopupHudMessageBoxWith.Show("A raid", "", 1, false),
            static () => ChatManager.Instance.AddPopupHudMessageBoxWith("A siege", "", 1),
            static () => ChatManager.Instance.AddPopupHudMessageGetItem("A find", 1, 0),
            static () => ChatManager.Instance.AddPopupHudZoneNotify(Meadow, 1000),
        ];
        for (int i = 0; i < banners.Length; i++)
        {
            banners[i]();
            Seconds(8, 0.1f);
            Assert.False(TutorialUiBase.MustWait(0), $"A lesson waits for banner {i}");
            PopupHudMessageBoxQuestProgress.Show($"{i} found");
            Seconds(0.5f, 0.1f);
            Assert.True(Sees($"{i} found"), $"Progress waits for banner {i}");
            Seconds(3, 0.1f);
        }
    }

    /// <summary>Only the back key is for the banner.</summary>
    [Fact]
    public void Keys_reach_the_game_while_a_banner_shows()
    {
        EnterAlone();
        Seconds(8, 0.1f);
        Meet(Merchant, 1, 1);
        UIManager.Open<PopupHudManorNotice>()!.SetMessage("The guardian has come");
        PopupHudMessageBoxWith.Show("A raid", "", 60, false);
        Frames(3);
        Press(Key.Enter);
        Frames(3);
        Assert.True(GameManager.IsTyping, "Enter opens no chat");
        UIEvents.Selected = null;
        UI.HideUI(UIName.WIDGET_HUD_CHAT_EXPAND);
        Frames(3);
        Assert.True(Sees("A raid"));
        Press(Key.E);
        Assert.True(Sees("UIBattleMsgNoTarget"));
    }

    [Fact]
    public void The_area_where_a_journey_began_is_not_told_at_its_end()
    {
        EnterAlone();
        Seconds(6, 0.1f);
        var left = SceneLoader.Instance.GetZoneData()!.areaSettingData.Find(area => area.areaId == 1200)!;
        Click("btn_dashboard");
        Click("btn_option");
        ChatManager.Instance.AddPopupHudZoneNotify(Meadow, left.areaId);
        Stage.Run(() => Servers.Game.Travel.To(Player, LocalServer.Place.AtSpawner(Meadow)));
        UI.HideUI(UIName.WINDOW_OPTION);
        UI.HideUI(UIName.WIDGET_MENU);
        Assert.Empty(Told(6, [Text(left.areaNotifyKey!)]));
    }

    [Fact]
    public void Who_asks_for_the_prey_of_a_hunt_hears_whether_any_is_here()
    {
        const int slimeHunt = 10022, slime = 1001;
        EnterAlone();
        var hunt = QuestManager.Instance.GetQuestData(slimeHunt)!;
        var name = Text(hunt.completeDesc!);
        WidgetHudQuest.OnSelectQuestCardInnerTeleportPossibleDistance(hunt, null);
        Frames(3);
        Assert.True(Sees(Text("UI_GuildBattle_QuestMapNone", name)));
        Seconds(5);
        Stage.Spawn(slime);
        Seconds(0.5f);
        WidgetHudQuest.OnSelectQuestCardInnerTeleportPossibleDistance(hunt, null);
        Frames(3);
        Assert.True(Sees(Text("UI_GuildBattle_QuestMap", name)));
    }

    [Fact]
    public void A_gathering_is_tried_again_each_second_and_a_wait_ends_by_itself()
    {
        const int herb = 3001;
        EnterAlone();
        var (tries, ends) = (0, 0);
        WidgetHudProgress.ShowCollectableCollectionUI(7, herb).SetCollectedDelegate((_, _) => tries++);
        Seconds(3.5f);
        Assert.Equal(2, tries);

        WidgetHudProgress.ShowUI(eUIProgressType.EnterLatiumDungeon, 0, 0, false, true, false, 1).SetEndProgressFunction(() => ends++);
        WidgetHudProgress.HideCollectableCollectionUI();
        Assert.True(UI.isCollecting && Sees(Text("UIsystemMsgAdmittance", 1)));
        Seconds(3);
        Assert.Equal((2, 1, false), (tries, ends, UI.isCollecting));
    }

    [Fact]
    public void Counts_start_anew()
    {
        var holder = new SceneObject();
        var (timer, coolDown) = (holder.AddComponent<UITime>(), holder.AddComponent<UICoolDown>());
        List<float> ticks = [];
        List<int> ended = [];
        (timer.EventTick, coolDown.CoolTimeEnd) = (ticks.Add, ended.Add);
        timer.StartTimer(30, 1);
        timer.StartTimer(2, 1);
        coolDown.StartCooldown(1, 1, 11);
        coolDown.StartCooldown(2, 2, 22);
        Seconds(3);
        Assert.Equal([1, 1, 2], ticks);
        Assert.Equal([22], ended);
    }

    [Fact]
    public void A_notice_rises_to_the_plates_at_the_top_and_steps_down_for_a_message()
    {
        EnterAlone();
        Seconds(8, 0.1f);
        var banner = PopupHudMessageBoxWith.Show("A raid", "", 60, false)!.GetUIEventObjectMust<Widget>("spr_ground");
        var home = UIManager.AreaOf(banner).Y;
        Seconds(0.5f);
        var high = UIManager.AreaOf(banner);
        Assert.True(high.Y > home + 0.05f && !UIManager.AreaOf(Part<WidgetHudCurrency>().GetUIEventObjectMust<Widget>("btn_plusgold")).Overlaps(high));
        Toast.Show("You have learned to swim");
        Seconds(0.5f);
        var message = UIManager.AreaOf(Part<PopupHudMessageBox>().GetUIEventObjectMust<Widget>("la_msg"));
        Assert.Equal(high.Y, message.Y, 0.05f);
        Assert.False(message.Overlaps(UIManager.AreaOf(banner)));
    }

    /// <summary>What comes up in so many seconds; a line that comes twice is there twice.</summary>
    List<string> Told(float seconds, string[] lines)
    {
        List<string> told = [], shown = [];
        for (var at = 0f; at < seconds; at += 0.1f)
        {
            Seconds(0.1f);
            List<string> now = [.. lines.Where(Sees)];
            told.AddRange(now.Except(shown));
            shown = now;
        }
        return told;
    }
}
