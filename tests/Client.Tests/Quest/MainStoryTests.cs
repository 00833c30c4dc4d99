using Engine;
using LocalServer;
using Showcase;
using VYRClient;
using VYRShareLib;

namespace ClientTests;

/// <summary>Plays the story as a player does: by its cards, talks, popups and lessons, and with the button of automatic play.</summary>
public sealed class MainStoryTests : QuestGame
{
    const int LastStep = 10303, LongestStepSeconds = 400;
    const float Glance = 0.3f;

    /// <summary>What a player presses as soon as it shows.</summary>
    static readonly string[] Prompts =
        ["btn_quest_accept", "btn_quest_reward_ok", "btn_nextpage", "btn_close2", "PopUpCommon/btn_accept", "CutsceneSkipUI/btn_skip",
            "awaken_npc_talk_touch_rect", "npc_talk_touch_rect", "mail_fade_in"];

    Quest Step => Player.Character.Quests.Single(quest => quest.questData is EpicQuestData);

    [Fact]
    public void The_story_can_be_played_from_the_first_talk_to_the_last_reward()
    {
        Enter();
        // One blow is enough: how long a fight takes is not the story's concern.
        Stage.Server.Fight.Struck += (attacker, victim, _) =>
        {
            if (attacker.Player is not null)
                victim.Zone.After(0, () => Stage.Server.Fight.Slay(victim, attacker));
        };
        Stage.Give(Gold, 100_000);
        List<int> played = [];
        while (Step is not { questId: LastStep, state: (sbyte)eQuestRunState.Rewarded })
        {
            var step = Step;
            played.Add(step.questId);
            Stage.Level(step.questData.requireLevel);
            for (float seconds = 0; !step.IsGetReward(); seconds += Glance)
            {
                if (seconds > LongestStepSeconds)
                    Assert.Fail($"Step {step.questId} hangs at {step.progressCount}, in zone {Player.Zone.Id} at {Player.Actor.Position}: {string.Join(" | ", Seen.Texts())}");
                Act(step);
                Pass(Glance);
            }
            Pass(Glance);
        }

        Assert.Equal(DataManager.Instance.loaderQuestEpic.dataObject!.Select(row => row.questId), played);
        Assert.Equal(played, Sent<CS_QuestReward>().Select(request => request.questId));
        Assert.True(Manager.IsCompleteQuest(LastStep));
        Assert.DoesNotContain(Player.Character.Backpack, stack => stack.itemId is > 1900 and < 2000);
        AssertCountsAgree();
    }

    void Act(Quest step)
    {
        if (!Stage.IsPlaying || !Player.IsInZone)
            return;
        Servers.Run(() => Player.Actor.Ai.SetCurrentHP(Player.Actor.Record.maxHP));
        // Keeps the screen awake through a long hunt.
        Input.FeedKey(Key.Shift, true);
        Input.FeedKey(Key.Shift, false);
        var row = step.questData;
        if (Stage.Tutorial != null)
            Play(Stage.FollowTutorial());
        else if (Prompts.SelectMany(Seen.Objects).FirstOrDefault(Seen.CanBePressed) is { } prompt)
            Press(prompt);
        else if (row.questType == eQuestType.ClientQuest && row.behaviour!.StartsWith("Tutorials/", StringComparison.Ordinal))
            return;
        else if (Player.Zone.Actors.Exists(actor => actor.Mind?.Target == Player.Actor))
            Fight();
        else if (Seen.Objects("btn_teleport").Find(Seen.CanBePressed) is { } teleport)
            Press(teleport);
        else if (!step.IsCompletedQuest() && ZonePlayer.Instance.isCanInputcontrol && !UI.isTalkingNPC && !Tracker.IsAutoQuest())
            Pursue(row);
    }

    void Pursue(QuestData row)
    {
        var card = Tracker.FindQuestCards().Find(card => card.curQuest!.questId == row.questId);
        bool isInZone = row.IsQuestZone(Player.Zone.Id), isHunting = isInZone && QuestManager.IsHuntQuestType(row) && ZonePlayer.Instance.HasAutoPlay();
        if (!isInZone && (Player.Zone.IsCopy || DataManager.Instance.GetZoneSettingData(row.areaData!.zoneId)!.IsInstanceDungeon()))
            Play(Stage.Travel(row.areaData!.zoneId, row.GetTargetPos().X, row.GetTargetPos().Z)); // The doors of dungeons have tests of their own.
        else if (card != null && !Seen.CanBePressed(card.Object))
            PressBack(); // A townsman has opened his shop.
        else if (Player.Zone.IsCopy)
            Fight();
        else if (isHunting && Me.Transform.Position.Distance2D(row.GetTargetPos()) < 40)
            return;
        else if (card != null && !IsNear(row))
            Press(card.Object);
        else if (QuestManager.IsHuntQuestType(row))
            Fight();
        else if (TargetOf(row) is { } target && ZonePlayer.Instance.currentState == ZonePlayer.eState.Idle)
            ZonePlayer.Instance.Pick(target, false, true);
    }

    static bool IsNear(QuestData row) => row.IsQuestZone(SceneLoader.Instance.enterZoneId)
        && (row.questType != eQuestType.TriggerArea && Me.Transform.Position.Distance2D(row.GetTargetPos()) < (row.IsClientStep ? 10 : 30));

    void Fight()
    {
        if (Tracker.IsAutoQuest())
            Tracker.FindFirstQuestCard()!.SendMessageClick();
        else if (!ZonePlayer.Instance.HasAutoPlay() && Seen.Objects("btn_autoplay").Find(Seen.CanBePressed) is { } button)
            Press(button);
    }

    static ZoneCharacterControl? TargetOf(QuestData row) => Zone.ZCCList.Where(other => row.questType switch
    {
        eQuestType.NpcInteraction => other.GetCharacterAi().charId == row.completeId,
        eQuestType.GetQuestItem => other.GetCharacterAi().charId == row.dropCompleteId,
        eQuestType.GetItemId => other.GetCharacterAi().GetNpcType() == eNPCType.Collectable,
        _ => false,
    }).MinBy(other => other.CalcDistanceFromPC());
}
