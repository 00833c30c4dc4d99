using Engine;
using LocalServer;
using Showcase;
using VYRClient;
using VYRShareLib;

namespace ClientTests;

/// <summary>
/// Plays the tutorial and the story as <see cref="StoryPlayer"/> does, with no level and no gold but what they bring. No step may stand still.
/// All roads, or those whose name holds a word: <c>STORY=all dotnet artifacts/bin/Client.Tests/debug/Client.Tests.dll -class '*MainStoryTests'</c>
/// </summary>
public sealed class MainStoryTests : QuestGame
{
    const int Hill = 9, FirstStep = 10011, SecondChapter = 10021, FirstTalk = 50011, FirstHunt = 50012, LastStep = 10303, LastOfAwakening = 40043, LevelOfAwakening = 39;

    static bool IsInLastReward => Manager.IsCompleteQuest(LastStep) && StoryPlayer.Step!.IsGetReward();

    public static TheoryData<string> Roads()
    {
        string[] roads = ["the shortest", "on foot, with a detour before each step", "with a full bag", "awakened early"];
        var wanted = Environment.GetEnvironmentVariable("STORY") ?? roads[0];
        return [.. roads.Where(road => wanted == "all" || road.Contains(wanted))];
    }

    [Theory, MemberData(nameof(Roads))]
    public void The_story_can_be_played_from_the_first_talk_to_the_last_reward_and_never_waits_for_a_level(string road)
    {
        Enter(new Hero { ZoneId = Hill });
        MakeFightsShort();
        if (road == "with a full bag")
            Stage.FillBag();
        var isOnFoot = road.StartsWith("on foot");
        PlayUntil(() => Stage.IsPlaying && StoryPlayer.Step?.questId == FirstStep, isOnFoot);
        Assert.Equal(Village, Player.Zone.Id);
        if (road == "awakened early")
            Awaken();

        var story = DataManager.Instance.loaderQuestEpic.dataObject!;
        foreach (var row in story)
        {
            if (road == "with a full bag")
                FillBagBefore(row);
            // A letter holds the hero until it is read.
            if (isOnFoot && row.behaviour != "Tutorials/Awaken")
                Play(Stage.Travel(Player.Zone.Id == Village ? Meadow : Village));
            // The doors of dungeons have tests of their own.
            if (row.areaData is { } area && area.zoneId != Player.Zone.Id && (Player.Zone.IsCopy || DataManager.Instance.GetZoneSettingData(area.zoneId)!.IsInstanceDungeon()))
                Play(Stage.Travel(area.zoneId, row.GetTargetPos().X, row.GetTargetPos().Z));
            PlayUntil(() => Stage.IsPlaying && (StoryPlayer.Step?.questId > row.questId || IsInLastReward), isOnFoot);
        }

        Assert.Equal(story.Select(row => row.questId), Sent<CS_QuestReward>().Select(request => request.questId).Where(id => id < LastOfAwakening));
        Assert.DoesNotContain(Player.Character.Backpack, stack => stack.itemId is > 1900 and < 2000);
        AssertCountsAgree();
    }

    [Theory]
    [InlineData("death")]
    [InlineData("lost connection")]
    [InlineData("new start")]
    public void The_first_chapter_goes_on_after_a_mishap_in_each_mission(string mishap)
    {
        Enter(new Hero { ZoneId = Hill });
        MakeFightsShort();
        for (var last = 0; last != SecondChapter;)
        {
            PlayUntil(() => Stage.IsPlaying && StoryPlayer.Step?.questId is { } id && id != last);
            Pass(2);
            last = StoryPlayer.Step!.questId;
            Befall(mishap);
            Until(() => Stage.IsPlaying && StoryPlayer.Step is not null);
            // The server hears nothing of the first talk, which is held again.
            Assert.Equal(mishap == "new start" && last == FirstHunt ? FirstTalk : last, StoryPlayer.Step!.questId);
            PlayUntil(() => StoryPlayer.Step?.questId == last);
        }
    }

    void Befall(string mishap)
    {
        switch (mishap)
        {
            case "death":
                Stage.Fall();
                Click("btn_restartstartpoint");
                Until(() => !Me.GetCharacterAi().IsDead());
                break;
            case "lost connection":
                Stage.CutConnection();
                Until(() => IsBoxShown);
                Click("btn_ok2");
                Until(() => Stage.Server.Players.Any(player => player is { IsInZone: true, Actor.IsSpawned: true }));
                break;
            default:
                LogInAnew();
                MakeFightsShort();
                break;
        }
    }

    /// <summary>One blow kills and none hurts for long: the balance of fights is not this test's concern.</summary>
    void MakeFightsShort() => Stage.Server.Fight.Struck += (attacker, victim, _) =>
    {
        if (attacker.Player is not null)
            victim.Zone.After(0, () => Stage.Server.Fight.Slay(victim, attacker));
        else
            victim.Zone.After(0, () => victim.Ai.SetCurrentHP(victim.Record.maxHP));
    };

    /// <summary>To the last place, but for lessons that wait for one.</summary>
    void FillBagBefore(QuestData row)
    {
        var needsSpace = row.behaviour is "Tutorials/ItemBuy" or "Tutorials/RestoreItem" or "Tutorials/Craft" or "Tutorials/CraftWeapon";
        if (!needsSpace)
            Stage.FillBag();
        while (needsSpace && Player.Backpack.FreePlaces == 0)
            Stage.Run(() => Goods.Take(Player, Tunic, 1));
    }

    void Awaken()
    {
        Stage.Level(LevelOfAwakening);
        Stage.GiveQuest(LastOfAwakening);
        Stage.FinishQuest(LastOfAwakening);
        PlayUntil(() => Stage.IsPlaying && Player.Character.Info.characterId == 11);
    }

    void PlayUntil(Func<bool> isDone, bool isOnFoot = false)
    {
        foreach (var _ in StoryPlayer.PlayUntil(isDone, isOnFoot))
            Frames(1, 0.1f);
    }
}
