using System.Collections;
using System.Numerics;
using Engine;
using LocalServer;
using VYRClient;
using VYRShareLib;

namespace Showcase;

public sealed partial class Stage
{
    const float SceneSeconds = 0.7f, TargetSeconds = 5;

    /// <summary>The overlay that is shown, or none.</summary>
    public static TutorialUiBase? Tutorial => UIManager.Instance.GetUIList().OfType<TutorialUiBase>().FirstOrDefault(overlay => overlay.IsShow);

    Quest StoryStep => Player.Character.Quests.Single(quest => quest.GetQuestCategory() == eQuestCategory.Epic);

    /// <summary>The story goes on at the step that has this graph, or at the talk that leads to it.</summary>
    [Step("lesson")]
    public int Lesson(string graph) => Run(() =>
    {
        var steps = ServerTables.All.loaderQuest.GetQuestDatas().OfType<EpicQuestData>().ToList();
        var lesson = steps.Single(step => step.behaviour == "Tutorials/" + graph);
        var talk = steps.Find(step => step.questId == lesson.questId - 1 && step is { questType: eQuestType.NpcInteraction, rewardGroupId: 0 } && lesson.questType == eQuestType.ClientQuest);
        foreach (var held in Player.Character.Quests.FindAll(quest => quest.GetQuestCategory() == eQuestCategory.Epic))
            Quests.Remove(Player, held.questId);
        Quests.Add(Player, (talk ?? lesson).questId);
        return lesson.questId;
    });

    /// <summary>Goes to whom the story's present step names, listens for a moment and skips the rest.</summary>
    [Step("talk for lesson")]
    public IEnumerable TalkForLesson()
    {
        var step = StoryStep;
        var npc = Player.Zone.Actors.First(actor => actor.Ai.charId == step.questData.completeId);
        foreach (var frame in Travel(Player.Zone.Id, npc.Position.X + 1.5f, npc.Position.Z))
            yield return frame;
        while (!TrySelect(npc.Ai.charId))
            yield return null;
        for (var heard = Clock.Time + SceneSeconds; Clock.Time < heard;)
            yield return null;
        while (Player.FindQuest(step.questId) is not null)
        {
            if (ScreenQuery.Objects("btn_skip") is [var skip] && Tutorial == null)
                UIEvents.Click(skip);
            yield return null;
        }

        static bool TrySelect(int characterId) =>
            ZoneManager.Instance.FindCharacterByCharId(characterId) is { } shown && shown.GetZoneCharacterBehavior() is { } behavior && behavior.TrySelect();
    }

    /// <summary>
    /// Does what the tutorial says until that scene has begun; without one, until it is over. A scene that asks for something must find its target,
    /// unless what the player does before may take it away, and takes no tap beside it.
    /// </summary>
    [Step("follow tutorial")]
    public static IEnumerable FollowTutorial(int untilScene = 0, bool mayMissTargets = false)
    {
        foreach (var frame in AwaitLesson())
            yield return frame;
        var overlay = Tutorial!;
        while (overlay != null && overlay.IsShow)
        {
            var scene = overlay.CurrentSceneNumber;
            var began = Clock.Time;
            var place = $"{overlay.Name}, scene {scene}";
            while (overlay != null && Clock.Time < began + (IsAwaited(overlay, scene) ? TargetSeconds : SceneSeconds))
                yield return null;
            var isGone = overlay != null && overlay.IsInteractive(scene) && TargetOf(overlay, scene) == null;
            if (isGone && !mayMissTargets)
                throw new InvalidOperationException($"{place} finds no target");
            if (overlay != null && overlay.TryGetFollowTarget<Transform>(overlay.GetTargetUIEventKey(scene), out var pointedAt) && !pointedAt.Object.ActiveInHierarchy)
                throw new InvalidOperationException($"{place} points at {pointedAt.Name}, which is not to be seen");
            if (scene == untilScene)
                yield break;
            if (isGone)
                began = Clock.Time;
            else if (overlay != null && overlay.IsInteractive(scene))
            {
                foreach (var frame in Tap(Vector2.One))
                    yield return frame;
                if (overlay == null || overlay.CurrentSceneNumber != scene)
                    throw new InvalidOperationException($"{place} asks for something, and goes on without it");
            }
            // A target may still be on its way, and one scene asks for a double tap.
            while (overlay != null && overlay.CurrentSceneNumber == scene)
            {
                var pixel = RunCommands.CenterOf(TargetOf(overlay, scene) is { } target ? target : overlay.GetUIEventObjectMust<Widget>(overlay.GetTouchUIEventKey(scene)));
                if (Clock.Time > began + TargetSeconds)
                    throw new InvalidOperationException($"{place} does not go on at {pixel}. To be seen: {string.Join(" | ", ScreenQuery.Texts())}");
                foreach (var frame in Tap(pixel))
                    yield return frame;
            }
        }
    }

    /// <summary>It waits until the page of the last quest is closed.</summary>
    static IEnumerable AwaitLesson()
    {
        while (Tutorial is not { CurrentSceneNumber: > 0 })
        {
            if (ScreenQuery.Objects("btn_quest_accept").Concat(ScreenQuery.Objects("btn_quest_reward_ok")).FirstOrDefault() is { } page)
                UIEvents.Click(page);
            yield return null;
        }
    }

    static IEnumerable Tap(Vector2 pixel)
    {
        Input.FeedTouch(Touch.LeftButton, pixel, true);
        Input.FeedTouch(Touch.LeftButton, pixel, false);
        yield return null;
        yield return null;
    }

    /// <summary>Follows the tutorial to its end, and waits until the story has gone on.</summary>
    [Step("finish lesson")]
    public IEnumerable FinishLesson()
    {
        foreach (var frame in AwaitLesson())
            yield return frame;
        var step = StoryStep;
        foreach (var frame in FollowTutorial())
            yield return frame;
        while (Player.FindQuest(step.questId) is not null)
            yield return null;
    }

    static bool IsAwaited(TutorialUiBase overlay, int scene) =>
        !overlay.GetVisible(overlay.GetTargetUIEventKey(scene)) || (overlay.IsInteractive(scene) && TargetOf(overlay, scene) == null);

    /// <summary>What a scene points at, once it is there.</summary>
    public static Widget? TargetOf(TutorialUiBase overlay, int scene) =>
        overlay.TryGetFollowTarget<Widget>(overlay.GetTargetUIEventKey(scene), out var target) && target.Object.ActiveInHierarchy ? target : null;
}
