using System.Numerics;
using Engine;
using LocalServer;
using Showcase;
using VYRClient;
using VYRShareLib;

namespace ClientTests.Tutorials;

/// <summary>The hill where new characters begin, and what is taught there.</summary>
public sealed class HillTests : QuestGame
{
    const int Hill = 9, FirstTalk = 50011, FirstHunt = 50012, Boar = 1002, Ayla = 2011;

    static int? Mission => StoryPlayer.Step?.questId;

    void ReachTheHunt()
    {
        Enter(new Hero { ZoneId = Hill, At = new(58, 27) });
        Until(() => Mission == FirstTalk);
        TalkTo(Ayla, UIName.POPUP_MESSAGE_NPC_MAIN);
        Click("PopUpMessageNpcMain/btn_skip");
        Until(() => Mission == FirstHunt);
    }

    static void Teach(string lesson) => UIManager.GetUI(UIManager.Instance.CreateUI("Tutorial/" + lesson))!.Show();

    [Fact]
    public void Who_unfolds_the_list_of_targets_in_a_fight_goes_on_with_the_lesson()
    {
        Enter(new Hero { ZoneId = 9 });
        Stage.EmptyZone();
        var slime = Stage.Spawn(1001, 0, 4);
        Until(() => Zone.FindCharacterByZid(slime.Id) != null);
        UIManager.GetUI(UIManager.Instance.CreateUI("Tutorial/LockTutorialBasic"))!.Show();
        Play(Stage.FollowTutorial(2));
        ZonePlayer.Instance.Pick(Zone.FindCharacterByZid(slime.Id), isAuto: false, isInteraction: false);
        Press(Key.E);
        Until(() => Stage.Tutorial!.IsAside);
        Seconds(1);
        Click("btn_pageUp");
        Until(() => !ZonePlayer.Instance.IsBattleState, 40);
        Until(() => Stage.Tutorial is { IsAside: false, CurrentSceneNumber: 5 }, 6);
    }

    [Fact]
    public void Whoever_dies_on_the_hill_rises_there_and_keeps_the_mission()
    {
        ReachTheHunt();
        Stage.Fall();
        Click("btn_restartstartpoint");
        Until(() => Stage.IsPlaying && !Me.GetCharacterAi().IsDead());
        Assert.Equal((Hill, FirstHunt), (Player.Zone.Id, Mission));
        Stage.Hunt(Slime, 3);
        Until(() => Mission > FirstHunt);
    }

    [Fact]
    public void A_talk_is_not_held_again_after_a_lost_connection()
    {
        ReachTheHunt();
        CutLine();
        Pass(1);
        Assert.Equal(FirstHunt, Mission);
        Stage.Hunt(Slime, 3);
        Until(() => Mission > FirstHunt);
    }

    [Fact]
    public void A_step_back_at_the_start_does_not_end_the_tutorial()
    {
        Enter(new Hero { ZoneId = Hill, At = new(60, 14) });
        Until(() => Mission == FirstTalk);
        Stage.HeadFor(60, 5);
        Until(() => Sees("Hill_NotYet"));
        Seconds(2);
        Assert.Equal((Hill, FirstTalk), (Player.Zone.Id, Mission));
    }

    [Fact]
    public void The_summit_lets_nobody_pass_before_the_missions_are_done()
    {
        Enter(new Hero { ZoneId = Hill, At = new(60, 90) });
        Until(() => Mission == FirstTalk);
        Stage.HeadFor(60, 100);
        Until(() => Sees("Hill_TopNotYet"));
        Seconds(4);
        Assert.Equal((Hill, FirstTalk), (Player.Zone.Id, Mission));
    }

    [Fact]
    public void Whoever_has_just_left_the_hill_does_not_stumble_back_onto_it()
    {
        EnterAt(10011, Village, 18, 100);
        Stage.HeadFor(6, 100);
        Until(() => Sees("Hill_Behind"));
        Seconds(2);
        Assert.Equal(Village, Player.Zone.Id);
    }

    [Fact]
    public void The_outfit_comes_before_the_village_could_sell_it_and_once()
    {
        const int Gloves = 3031100, LastStep = 50015;
        ReachTheHunt();
        while (Player.Character.TutorialSteps[^1].questId < LastStep)
            Stage.Run(Player.Character.TutorialSteps[^1].ForceCompleted);
        Assert.Null(Gear.WornIn(Player, eEquipSlot.Gloves));
        Stage.Run(Player.Character.TutorialSteps[^1].ForceCompleted);
        Assert.Equal(Gloves, Gear.WornIn(Player, eEquipSlot.Gloves)?.itemId);
        Assert.Contains(Player.Character.Backpack, static item => item.Row.IsWeapon());

        Stage.Lesson("Equip");
        Assert.DoesNotContain(Player.Character.Backpack, static item => item.itemId == Gloves);
    }

    [Fact]
    public void Whoever_is_led_to_the_herbs_stands_before_them()
    {
        const int Herbs = 50013, Herb = 3001;
        ReachTheHunt();
        Stage.Hunt(Slime, 3);
        Until(() => Mission == Herbs);
        for (var walks = 0; walks < 5; walks++)
        {
            Stage.Run(() => Stage.Server.Travel.To(Player, new Place(Hill, new(61, 0, 50))));
            Seconds(2);
            TapCard(Herbs);
            Until(() => Tracker.IsAutoQuest(), 3);
            Until(() => !Tracker.IsAutoQuest(), 20);
            Seconds(1.5f);
            var nearest = Zone.FindAllCharacterByCharId(Herb).MinBy(static herb => herb.CalcDistanceFromPC())!;
            var seen = Camera.Main!.WorldToViewport(nearest.Transform.Position);
            Assert.True(seen is { X: > 0.1f and < 0.9f, Y: > 0.15f and < 0.95f, Z: > 0 }, $"{seen}");
        }
    }

    [Fact]
    public void A_new_start_of_the_game_comes_back_to_the_hill()
    {
        ReachTheHunt();
        LogInAnew();
        Assert.Equal(Hill, Player.Zone.Id);
        Assert.NotNull(Mission);
    }

    [Fact]
    public void The_framed_button_turns_auto_on()
    {
        Enter(new Hero { ZoneId = Hill });
        Stage.EmptyZone();
        // The walk to the quest ends after the lesson has begun.
        ZonePlayer.Instance.StartAutoPlay(eAutoPlayType.QuestMove, Me.Transform.Position + 20 * Vector3.UnitZ);
        Teach(nameof(LockTutorialBasicSimple));
        Frames(5);
        ZonePlayer.Instance.ClearAutoPlay(false);
        Play(Stage.FollowTutorial());
        Assert.True(ZonePlayer.Instance.HasAutoPlay());

        Teach(nameof(LockTutorialBasicSimple));
        Play(Stage.FollowTutorial());
        Assert.True(ZonePlayer.Instance.HasAutoPlay());
    }

    [Fact]
    public void The_first_lesson_leaves_the_hero_and_who_sent_him_free_on_a_narrow_screen()
    {
        Screen.TellSize(1440, 1080);
        ReachTheHunt();
        Play(Stage.FollowTutorial(2));
        Until(() => Stage.Tutorial!.Object.GetInChildren<CardTutorialNpc>() != null);
        Frames(2);
        var words = UIManager.AreaOf(Stage.Tutorial!.Object.GetInChildren<CardTutorialNpc>()!.GetComponent<Widget>()!);
        foreach (var person in new[] { Me, Zone.ZCCList.First(who => who.charAi.charId == Ayla) })
            Assert.False(words.Overlaps(person.uiBillboard!.BodyArea(Camera.Main!)), person.Name);
    }

    [Fact]
    public void The_framed_name_is_that_of_an_enemy_and_a_press_picks_it()
    {
        Enter(new Hero { ZoneId = Hill });
        Stage.EmptyZone();
        var boar = Stage.Spawn(Boar, 0, 6);
        Until(() => Zone.FindCharacterByZid(boar.Id) != null);
        Teach(nameof(LockTutorialBasic));
        Play(Stage.FollowTutorial(5));
        Assert.Equal(boar.Id, Stage.TargetOf(Stage.Tutorial!, 5)!.GetComponent<CardHudPicking>()!.Zcc!.GetCharacterAi().zId);
        Play(Stage.FollowTutorial(6));
        Assert.Equal(boar.Id, ZonePlayer.Instance.pickingZCC.Get()!.GetCharacterAi().zId);
    }

    [Fact]
    public void Skip_goes_and_comes_back_with_the_words_that_it_skips()
    {
        Enter(new Hero { ZoneId = Hill });
        Stage.EmptyZone();
        var slime = Stage.Spawn(Slime, 0, 4);
        Until(() => Zone.FindCharacterByZid(slime.Id) != null);
        Teach(nameof(LockTutorialBasicSimple));
        Until(() => Sees("UI_Skip"));

        ZonePlayer.Instance.Pick(Zone.FindCharacterByZid(slime.Id), isAuto: false, isInteraction: false);
        Press(Key.E);
        Until(() => Stage.Tutorial!.IsAside);
        Frames(2);
        Assert.False(Sees("UI_Skip"));
        // Meanwhile the player opens what he likes, and Escape closes it.
        Click("btn_dashboard");
        Click("btn_option");
        Seconds(1);
        Assert.True(UI.IsShow(UIName.WINDOW_OPTION));
        Press(Key.Escape);
        Assert.False(UI.IsShow(UIName.WINDOW_OPTION));
        Press(Key.Escape);
        Click("btn_inventory");
        Until(() => !ZonePlayer.Instance.IsBattleState, 30);
        Seconds(1);
        Assert.True(Stage.Tutorial!.IsAside && UI.IsShow(UIName.POPUP_INVENTORY));
        // The hero's page has opened with the bag.
        Press(Key.Escape);
        Press(Key.Escape);
        Assert.False(Stage.Tutorial!.IsAside || UI.IsShow(UIName.POPUP_INVENTORY));
        Frames(2);
        Click(SceneSequenceUi.SkipKey);
        Until(() => Stage.Tutorial == null);
    }
}
