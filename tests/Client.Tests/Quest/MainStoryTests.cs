using LocalServer;
using VYRShareLib;

namespace ClientTests;

/// <summary>
/// Plays the tutorial and the story with <see cref="StoryPlayer"/>, with only the levels and the gold that they give. No quest may get stuck. Plays
/// the first variant of <see cref="Roads"/>; for all variants, or those whose name contains a word:
/// <c>STORY=all dotnet artifacts/bin/Client.Tests/debug/Client.Tests.dll -class '*MainStoryTests'</c>
/// </summary>
public sealed class MainStoryTests : StoryGame
{
    const int LastOfAwakening = 40043, LevelOfAwakening = 39;

    static bool IsInLastReward => Manager.IsCompleteQuest(LastStep) && StoryPlayer.Step!.IsGetReward();

    public static TheoryData<string> Roads()
    {
        string[] roads = ["the shortest", "on foot, with a detour before each step", "with a full bag", "awakened early"];
        var wanted = Environment.GetEnvironmentVariable("STORY") ?? roads[0];
        return [.. roads.Where(road => wanted == "all" || road.Contains(wanted))];
    }

    [Theory, MemberData(nameof(Roads))]
    public void The_whole_story_can_be_played_without_waiting_for_a_level(string road)
    {
        Enter(new Hero { ZoneId = Hill });
        MakeFightsShort();
        var isOnFoot = road.StartsWith("on foot");
        var isFull = road == "with a full bag";
        if (isFull)
            Stage.FillBag();
        PlayUntil(() => Stage.IsPlaying && StoryPlayer.Step?.questId == FirstStep, isOnFoot, isFull);
        Assert.Equal(Village, Player.Zone.Id);
        if (road == "awakened early")
            Awaken();

        var story = DataManager.Instance.loaderQuestEpic.dataObject!;
        foreach (var row in story)
        {
            if (isFull)
                Stage.FillBag();
            // Makes no detour before the awakening tutorial, whose letter locks the hero until it is read.
            if (isOnFoot && row.behaviour != "Tutorials/Awaken")
                Play(Stage.Travel(Player.Zone.Id == Village ? Meadow : Village));
            PassDoor(row);
            PlayUntil(() => Stage.IsPlaying && (StoryPlayer.Step?.questId > row.questId || IsInLastReward), isOnFoot, isFull);
        }

        Assert.Equal(story.Select(row => row.questId), Sent<CS_QuestReward>().Select(request => request.questId).Where(id => id < LastOfAwakening));
        Assert.DoesNotContain(Player.Character.Backpack, stack => stack.itemId is > 1900 and < 2000);
        AssertCountsAgree();
    }

    void Awaken()
    {
        Stage.Level(LevelOfAwakening);
        Stage.GiveQuest(LastOfAwakening);
        Stage.FinishQuest(LastOfAwakening);
        PlayUntil(() => Stage.IsPlaying && Player.Character.Info.characterId == 11);
    }

    void PlayUntil(Func<bool> isDone, bool isOnFoot = false, bool mayMissTargets = false)
    {
        foreach (var _ in StoryPlayer.PlayUntil(isDone, isOnFoot, mayMissTargets))
            Frames(1, 0.1f);
    }
}
