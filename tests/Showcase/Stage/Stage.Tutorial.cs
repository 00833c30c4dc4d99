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

    /// <summary>The visible tutorial overlay, or null.</summary>
    public static TutorialUiBase? Tutorial => UIManager.Instance.GetUIList().OfType<TutorialUiBase>().FirstOrDefault(overlay => overlay.IsShow);

    Quest StoryStep => Player.Character.Quests.Single(quest => quest.GetQuestCategory() == eQuestCategory.Epic);

    /// <summary>
    /// Replaces the hero's story quest with the quest that plays the tutorial <paramref name="graph"/>, or with the talk quest right before that, if any.
    /// Returns the id of the tutorial's quest.
    /// </summary>
    [Step("lesson")]
    public int Lesson(string graph) => Run(() =>
    {
        var steps = ServerTables.All.loaderQuest.GetQuestDatas().OfType<EpicQuestData>().ToList();
        var lesson = steps.Single(step => step.behaviour == "Tutorials/" + graph);
        var talk = steps.Find(step =>
            step.questId == lesson.questId - 1 && step is { questType: eQuestType.NpcInteraction, rewardGroupId: 0 } && lesson.questType == eQuestType.ClientQuest);
        foreach (var held in Player.Character.Quests.FindAll(quest => quest.GetQuestCategory() == eQuestCategory.Epic))
            Quests.Remove(Player, held.questId);
        Quests.Add(Player, (talk ?? lesson).questId);
        return lesson.questId;
    });

    /// <summary>Talks to the NPC of the story's current quest, and skips the talk after a moment.</summary>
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
    /// Follows the tutorial until <paramref name="untilScene"/> begins, or to its end if that is 0. An interactive scene must ignore taps beside its target,
    /// and must find the target unless <paramref name="mayMissTargets"/> is true.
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
            // Taps more than once: the target may still be moving, and one scene needs a double tap.
            while (overlay != null && overlay.CurrentSceneNumber == scene)
            {
                var touched = TargetOf(overlay, scene) is { } target ? target : overlay.GetUIEventObjectMust<Widget>(overlay.GetTouchUIEventKey(scene));
                var pixel = RunCommands.CenterOf(touched);
                if (Clock.Time > began + TargetSeconds)
                    throw new InvalidOperationException($"{place} does not go on at {pixel}. To be seen: {string.Join(" | ", ScreenQuery.Texts())}");
                foreach (var frame in Tap(pixel))
                    yield return frame;
            }
        }
    }

    /// <summary>Waits until the tutorial begins, and closes the quest pages that delay it.</summary>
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
        Input.FeedTouch(Touch.LeftButton, pixel, down: true);
        Input.FeedTouch(Touch.LeftButton, pixel, down: false);
        yield return null;
        yield return null;
    }

    /// <summary>Follows the tutorial to its end, and waits until its quest is completed.</summary>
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

    /// <summary>The widget that a scene points at, or null while it is hidden.</summary>
    public static Widget? TargetOf(TutorialUiBase overlay, int scene) =>
        overlay.TryGetFollowTarget<Widget>(overlay.GetTargetUIEventKey(scene), out var target) && target.Object.ActiveInHierarchy ? target : null;
}
