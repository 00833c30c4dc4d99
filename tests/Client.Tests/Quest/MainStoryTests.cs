using Engine;
using LocalServer;
using Showcase;
using VYRClient;
using VYRShareLib;

namespace ClientTests;

/// <summary>Plays the tutorial and the story as <see cref="StoryPlayer"/> does, with no level and no gold but what they bring.</summary>
public sealed class MainStoryTests : QuestGame
{
    const int Hill = 9, FirstStep = 10011, LastStep = 10303;

    [Fact]
    public void The_story_can_be_played_from_the_first_talk_to_the_last_reward_and_never_waits_for_a_level()
    {
        Enter(new Hero { ZoneId = Hill });
        // One blow kills and none hurts for long: the balance of fights is not this test's concern.
        Stage.Server.Fight.Struck += (attacker, victim, _) =>
        {
            if (attacker.Player is not null)
                victim.Zone.After(0, () => Stage.Server.Fight.Slay(victim, attacker));
            else
                victim.Zone.After(0, () => victim.Ai.SetCurrentHP(victim.Record.maxHP));
        };
        PlayUntil(() => Stage.IsPlaying && StoryPlayer.Step?.questId == FirstStep);
        Assert.Equal(Village, Player.Zone.Id);

        var story = DataManager.Instance.loaderQuestEpic.dataObject!;
        foreach (var row in story)
        {
            // The doors of dungeons have tests of their own.
            if (row.areaData is { } area && area.zoneId != Player.Zone.Id && (Player.Zone.IsCopy || DataManager.Instance.GetZoneSettingData(area.zoneId)!.IsInstanceDungeon()))
                Play(Stage.Travel(area.zoneId, row.GetTargetPos().X, row.GetTargetPos().Z));
            PlayUntil(() => Stage.IsPlaying && (StoryPlayer.Step?.questId > row.questId || Manager.IsCompleteQuest(LastStep) && StoryPlayer.Step!.IsGetReward()));
        }

        Assert.Equal(story.Select(row => row.questId), Sent<CS_QuestReward>().Select(request => request.questId));
        Assert.DoesNotContain(Player.Character.Backpack, stack => stack.itemId is > 1900 and < 2000);
        AssertCountsAgree();
    }

    void PlayUntil(Func<bool> isDone)
    {
        foreach (var _ in StoryPlayer.PlayUntil(isDone))
            Frames(1, 0.1f);
    }
}
