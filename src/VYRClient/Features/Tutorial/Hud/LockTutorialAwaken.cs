using VYRShareLib;

namespace VYRClient;

/// <summary>Tutorial that points out the awakening quest in the quest tracker.</summary>
public class LockTutorialAwaken : TutorialUiBase
{
    protected override void OnInit()
    {
        base.OnInit();
        RequireClickOnTarget(scenes: [1]);
    }

    protected override void OnScene(Scene scene)
    {
        if (NumberOf(scene) != 1)
            return;
        HideMarkerUntilReady(scene: 1);
        WhenPresent<WidgetHudQuest>(FastPollSeconds, tracker =>
        {
            // Opens the quest tab, stops the automatic quest, and blocks the walk at the next quest click.
            tracker.SetTutorialQuestStart();
            // Attaches the marker to the awakening quest, which is an event quest.
            AttachMarkerWhenFound(scene: 1, FastPollSeconds, () => ObjectOf(tracker.FindQuestCards().FirstOrDefault(card => card.curQuest?.questData is EventQuestData)));
        });
    }

    public override void OnDisableUI()
    {
        base.OnDisableUI();
        if (UIManager.Find<WidgetHudQuest>() is { } tracker)
            // Removes the tutorial's block, so that the next quest click starts a walk to its target.
            tracker.ClearInstantBlockAutoPlay();
    }
}
