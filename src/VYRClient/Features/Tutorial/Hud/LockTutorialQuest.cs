namespace VYRClient;

/// <summary>Tutorial that explains the quests in the tracker and the teleport to a quest's target.</summary>
public class LockTutorialQuest : TutorialUiBase
{
    protected override void OnInit()
    {
        base.OnInit();
        RequireClickOnTarget(scenes: [1, 2]);
    }

    protected override void OnScene(Scene scene)
    {
        switch (NumberOf(scene))
        {
            case 1:
                HideMarkerUntilReady(scene: 1);
                WhenPresent<WidgetHudQuest>(FastPollSeconds, tracker =>
                {
                    // Opens the quest tab, stops the automatic quest, and blocks the walk at the next quest click.
                    tracker.SetTutorialQuestStart();
                    AttachMarkerWhenFound(scene: 1, FastPollSeconds, () => ObjectOf(tracker.FindFirstQuestCard()));
                });
                break;
            case 2:
                HideMarkerUntilReady(scene: 2);
                WhenPresent<WidgetHudQuest>(FastPollSeconds, tracker =>
                    AttachMarkerWhenFound(scene: 2, FastPollSeconds, () => ChildOf(tracker.GetActiveTeleportCard(), "btn_teleport")));
                break;
        }
    }

    public override void OnDisableUI()
    {
        base.OnDisableUI();
        if (UIManager.Find<WidgetHudQuest>() is { } tracker)
            // Removes the tutorial's block, so that the next quest click starts a walk to its target.
            tracker.ClearInstantBlockAutoPlay();
    }
}
