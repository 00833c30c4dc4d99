/*
 * Drives a hero on the starting hill through the client and checks the outcome on both the client
 * and the server held by Stage. Tests begin with Enter, EnterAt or ReachTheHunt, act through
 * clicks, card taps or Stage, and wait with Until because the game needs frames to respond.
 * Mission reads the current story step and Player the zone and belongings. ReachTheHunt is the
 * common starting point for tests that need the first talk to be over.
 */
using Engine;
using LocalServer;
using VYRClient;
using VYRShareLib;

namespace ClientTests.Tutorials;

/// <summary>The hill where new characters begin, and its tutorials.</summary>
public sealed class HillTests : QuestGame
{
    const int Hill = 9, FirstTalk = 50011, FirstHunt = 50012, Ayla = 2011;

    /// <summary>
    /// Null while the story has no current step. Comparisons such as Mission &gt; FirstHunt are
    /// then false, so a wait does not end on a missing step.
    /// </summary>
    static int? Mission => StoryPlayer.Step?.questId;

    /// <summary>
    /// Leaves the hero with step 50012 current. The talk waits for step 50011, and the method
    /// returns once skipping the dialogue has moved the story on.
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
    public void The_tutorial_on_targets_finds_all_that_it_names()
    {
        Enter(new Hero { ZoneId = Hill });
        Stage.EmptyZone();
        var slime = Stage.Spawn(Slime, 0, 6);
        // The tutorial window is opened by hand below, so the slime has to be in Zone before that.
        Until(() => Zone.FindCharacterByZid(slime.Id) != null);
        UIManager.GetUI(UIManager.Instance.CreateUI("Tutorial/LockTutorialBasic"))!.Show();
        Play(Stage.FollowTutorial());
    }

    [Fact]
    public void Whoever_dies_on_the_hill_rises_there_and_keeps_the_mission()
    {
        ReachTheHunt();
        Until(() => Stage.Tutorial != null);
        Stage.Fall();
        Click("btn_restartstartpoint");
        // Both conditions are needed: the stage has to be playing again and the character alive
        // before zone and mission are compared.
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
        // The warning alone does not prove that the hero stays, so a late change of zone gets two
        // seconds to show.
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
        // Each completion has to add a later step at the end of the list, or the loop would not
        // finish. It stops with step 50015 still open, so the gloves can be checked before and
        // after it.
        while (Player.Character.TutorialSteps[^1].questId < LastStep)
            Stage.Run(Player.Character.TutorialSteps[^1].ForceCompleted);
        Assert.Null(Gear.WornIn(Player, eEquipSlot.Gloves));
        Stage.Run(Player.Character.TutorialSteps[^1].ForceCompleted);
        Assert.Equal(Gloves, Gear.WornIn(Player, eEquipSlot.Gloves)?.itemId);
        Assert.Contains(Player.Character.Backpack, static item => item.Row.IsWeapon());

        // The hero already wears the gloves here, so a second pair from this lesson would turn up
        // in the backpack.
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
            // The walk must be seen to start before its end is awaited; otherwise the second wait
            // could pass before the tap took effect.
            Until(() => Tracker.IsAutoQuest(), 3);
            Until(() => !Tracker.IsAutoQuest(), 20);
            Seconds(1.5f);
            var nearest = Zone.FindAllCharacterByCharId(Herb).MinBy(static herb => herb.CalcDistanceFromPC())!;
            var seen = Camera.Main!.WorldToViewport(nearest.Transform.Position);
            // The herb has to be in front of the camera and off the edges of the view: (0.5, 0.5)
            // passes, but an X of 0.95 fails.
            Assert.True(seen is { X: > 0.1f and < 0.9f, Y: > 0.15f and < 0.95f, Z: > 0 }, $"{seen}");
        }
    }

    [Fact]
    public void Automatic_play_fells_the_slimes_and_goes_on_to_the_boar()
    {
        const int Archer = 3, Boar = 1002;
        Enter(new Hero { ZoneId = Hill, CharacterId = Archer, At = new(58, 58) });
        Click("btn_autoplay");
        // A boar in the zone is not enough; it also has to be the current enemy.
        Until(() => Zone.FindCharacterByCharId(Boar) is { } boar && ZonePlayer.Instance.curEnemy.Is(boar), 60);
    }

    [Fact]
    public void A_new_start_of_the_game_comes_back_to_the_hill()
    {
        ReachTheHunt();
        LogInAnew();
        Assert.Equal(Hill, Player.Zone.Id);
        Assert.NotNull(Mission);
    }
}
