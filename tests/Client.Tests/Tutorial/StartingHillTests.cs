/*
 * Plays the starting hill from the first talk to its exits, with the tutorials that appear on the
 * way. Most of the tests that need the hunt go through ReachTheHunt, then let a tutorial come up,
 * skip it or play it with Stage.FollowTutorial. The client side is read through Stage.Tutorial,
 * Tracker and Mission, the server side through Player. Until waits for a state to arrive, while
 * Seconds lets time pass so that something unwanted would have a chance to happen.
 */
using System.Numerics;
using Engine;
using LocalServer;
using VYRClient;
using VYRShareLib;

namespace ClientTests;

/// <summary>Plays the tutorials on the hill where new characters begin, and checks when they can leave it.</summary>
public sealed class StartingHillTests : QuestGame
{
    const int Hill = 9, FirstTalk = 50011, FirstHunt = 50012, Ayla = 2011;

    /// <summary>
    /// The questId of the current step, or null without one. Null equals no id and is not greater
    /// than any, so the waits on it simply go on.
    /// </summary>
    static int? Mission => StoryPlayer.Step?.questId;

    /// <summary>
    /// Takes the first talk by its skip button and returns when step 50012 is current. Tests that
    /// call it can therefore expect the hunt and its tutorial next.
    /// </summary>
    void ReachTheHunt()
    {
        Enter(new Hero { ZoneId = Hill, At = new(58, 27) });
        Until(() => Mission == FirstTalk);
        TalkTo(Ayla, UIName.POPUP_MESSAGE_NPC_MAIN);
        Click("PopUpMessageNpcMain/btn_skip");
        Until(() => Mission == FirstHunt);
    }

    [Fact]
    public void The_tutorial_on_selecting_a_target_can_be_completed()
    {
        Enter(new Hero { ZoneId = Hill });
        Stage.EmptyZone();
        var slime = Stage.Spawn(Slime, 0, 6);
        // Zone has to know the slime by its id before the tutorial opens, as the zone was emptied
        // and this is the one target put there.
        Until(() => Zone.FindCharacterByZid(slime.Id) != null);
        UIManager.GetUI(UIManager.Instance.CreateUI("Tutorial/LockTutorialBasic"))!.Show();
        Play(Stage.FollowTutorial());
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void The_attack_key_or_a_click_closes_the_tutorial_about_fighting_but_not_at_once(bool isKey)
    {
        Enter(new Hero { ZoneId = Hill });
        UIManager.GetUI(UIManager.Instance.CreateUI("Tutorial/LockTutorialBasicSimple"))!.Show();
        // The first press comes after three frames and must leave the tutorial open; the second
        // comes 1.2 seconds later and must close it.
        Frames(3);
        PressKeyOrClick();
        Assert.NotNull(Stage.Tutorial);
        Seconds(1.2f);
        PressKeyOrClick();
        Assert.Null(Stage.Tutorial);

        // Sends either the E key or a click at (1, 1), depending on the theory's case, so both
        // inputs meet the same timing.
        void PressKeyOrClick()
        {
            if (isKey)
                Press(Key.E);
            else
                Press(Vector2.One);
        }
    }

    [Fact]
    public void The_movement_keys_do_not_move_the_hero_during_a_tutorial()
    {
        ReachTheHunt();
        Until(() => UI.isOnTutorial);
        var place = Me.Transform.Position;
        // The key is held down for the whole second, so movement on any frame would change the
        // position compared below. It is released after the comparison.
        Input.FeedKey(Key.W, down: true);
        Seconds(1);
        Assert.Equal(place, Me.Transform.Position);
        Input.FeedKey(Key.W, down: false);
    }

    [Fact]
    public void After_a_skipped_quest_tutorial_the_first_click_on_the_quest_starts_the_walk()
    {
        ReachTheHunt();
        Play(Stage.FollowTutorial(1));
        Press(Tracker.FindFirstQuestCard()!.Object);
        // Pressing the quest card is the action that scene 1 asks for, and the wait confirms that
        // it led to scene 2 before the skip.
        Until(() => Stage.Tutorial is LockTutorialQuest { CurrentSceneNumber: 2 });
        Seconds(1);
        Click("btn_skip");
        // No walk may be under way at this point, or the checks after the tap would not show that
        // the tap started it.
        Assert.Equal((null, false), (Stage.Tutorial, Tracker.IsAutoQuest()));
        var place = Me.Transform.Position;
        TapCard(FirstHunt);
        Seconds(1);
        Assert.True(Tracker.IsAutoQuest());
        Assert.NotEqual(place, Me.Transform.Position);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void A_menu_opened_just_before_a_tutorial_on_the_starting_hill_stays_open(bool isAmongSlimes)
    {
        ReachTheHunt();
        // This case first gets rid of the hunt's tutorial, then walks uphill from about Z 27 past
        // 45, so that the menu is opened near the next one.
        if (isAmongSlimes)
        {
            Until(() => Stage.Tutorial != null);
            Seconds(1);
            Click("btn_skip");
            Stage.HeadFor(60, 56);
            Until(() => Me.Transform.Position.Z > 45);
            Seconds(0.5f);
        }
        Click("btn_dashboard");
        Seconds(2);
        // Two seconds after the click the menu has to be open with no tutorial over it. Closing it
        // with Escape then has to let the tutorial come.
        Assert.Equal((null, true), (Stage.Tutorial, UIManager.IsShown<WidgetMenu>()));
        Press(Key.Escape);
        Until(() => Stage.Tutorial != null);
    }

    [Fact]
    public void A_hero_who_dies_on_the_starting_hill_revives_there()
    {
        ReachTheHunt();
        Until(() => Stage.Tutorial != null);
        Stage.Fall();
        Click("btn_restartstartpoint");
        // Waiting for life alone could be too early, so the stage must be playing as well before
        // the zone is compared.
        Until(() => Stage.IsPlaying && !Me.GetCharacterAi().IsDead());
        Assert.Equal((Hill, FirstHunt), (Player.Zone.Id, Mission));
        Stage.Hunt(Slime, 3);
        Until(() => Mission > FirstHunt);
    }

    [Fact]
    public void A_finished_mission_dialogue_is_not_repeated_after_a_reconnect()
    {
        ReachTheHunt();
        CutLine();
        Pass(1);
        // A repeated dialogue would show as step 50011 here. The hunt afterwards proves that the
        // story still advances.
        Assert.Equal(FirstHunt, Mission);
        Stage.Hunt(Slime, 3);
        Until(() => Mission > FirstHunt);
    }

    [Fact]
    public void A_hero_who_returns_among_the_first_slimes_sees_only_the_tutorial_about_fighting()
    {
        ReachTheHunt();
        // The hero is moved among the slimes before the line is cut, so the first tutorial after
        // the return is chosen at that place.
        Play(Stage.StepTo(60, 56));
        CutLine();
        Until(() => Stage.Tutorial != null);
        Assert.Equal(nameof(LockTutorialBasicSimple), Stage.Tutorial!.GetType().Name);
    }

    [Fact]
    public void A_new_hero_cannot_leave_the_starting_hill_by_its_lower_end()
    {
        Enter(new Hero { ZoneId = Hill, At = new(60, 14) });
        Until(() => Mission == FirstTalk);
        Stage.HeadFor(60, 5);
        Until(() => Sees("Hill_NotYet"));
        // Leaves two seconds after the warning in which a change of zone would still be caught.
        Seconds(2);
        Assert.Equal((Hill, FirstTalk), (Player.Zone.Id, Mission));
    }

    [Fact]
    public void The_exit_at_the_summit_is_closed_until_the_tutorial_missions_are_done()
    {
        Enter(new Hero { ZoneId = Hill, At = new(60, 90) });
        Until(() => Mission == FirstTalk);
        Stage.HeadFor(60, 100);
        Until(() => Sees("Hill_TopNotYet"));
        // The wait is four seconds here, after which the hero must still be on the hill with the
        // first talk open.
        Seconds(4);
        Assert.Equal((Hill, FirstTalk), (Player.Zone.Id, Mission));
    }

    [Fact]
    public void A_hero_cannot_return_from_the_village_to_the_starting_hill()
    {
        EnterAt(10011, Village, 18, 100);
        Stage.HeadFor(6, 100);
        Until(() => Sees("Hill_Behind"));
        Seconds(2);
        Assert.Equal(Village, Player.Zone.Id);
    }

    [Fact]
    public void The_last_tutorial_mission_gives_the_starting_outfit_only_once()
    {
        const int Gloves = 3031100, LastStep = 50015;
        ReachTheHunt();
        // Reads the last step anew on each round, since completing one is expected to append the
        // next. Step 50015 is left for the call below, which has to bring the gloves.
        while (Player.Character.TutorialSteps[^1].questId < LastStep)
            Stage.Run(Player.Character.TutorialSteps[^1].ForceCompleted);
        Assert.Null(Gear.WornIn(Player, eEquipSlot.Gloves));
        Stage.Run(Player.Character.TutorialSteps[^1].ForceCompleted);
        Assert.Equal(Gloves, Gear.WornIn(Player, eEquipSlot.Gloves)?.itemId);
        Assert.Contains(Player.Character.Backpack, static item => item.Row.IsWeapon());

        // With the gloves already worn, the Equip lesson must not put another pair into the
        // backpack.
        Stage.Lesson("Equip");
        Assert.DoesNotContain(Player.Character.Backpack, static item => item.itemId == Gloves);
    }

    [Fact]
    public void The_automatic_walk_to_the_herbs_ends_with_them_in_view()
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
            // Waits for the automatic walk to begin and then to end. Without the first wait, the
            // second could succeed while the walk had not yet started.
            Until(() => Tracker.IsAutoQuest(), 3);
            Until(() => !Tracker.IsAutoQuest(), 20);
            Seconds(1.5f);
            var nearest = Zone.FindAllCharacterByCharId(Herb).MinBy(static herb => herb.CalcDistanceFromPC())!;
            var seen = Camera.Main!.WorldToViewport(nearest.Transform.Position);
            // Accepts the nearest herb from 0.1 to 0.9 across and 0.15 to 0.95 up the view, with a
            // positive depth so that one behind the camera fails.
            Assert.True(seen is { X: > 0.1f and < 0.9f, Y: > 0.15f and < 0.95f, Z: > 0 }, $"{seen}");
        }
    }

    [Fact]
    public void Auto_play_on_the_starting_hill_goes_on_from_the_slimes_to_the_boar()
    {
        const int Archer = 3, Boar = 1002;
        Enter(new Hero { ZoneId = Hill, CharacterId = Archer, At = new(58, 58) });
        Click("btn_autoplay");
        // Passes when the boar has become the current enemy, which shows that automatic play moved
        // on without further input.
        Until(() => Zone.FindCharacterByCharId(Boar) is { } boar && ZonePlayer.Instance.curEnemy.Is(boar), 60);
    }

    [Fact]
    public void Restarting_the_game_during_the_first_tutorial_returns_to_the_starting_hill()
    {
        ReachTheHunt();
        LogInAnew();
        Assert.Equal(Hill, Player.Zone.Id);
        Assert.NotNull(Mission);
    }
}
