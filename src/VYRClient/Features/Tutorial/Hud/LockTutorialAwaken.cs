using VYRShareLib;

namespace VYRClient;

/// <summary>Tutorial that points out the awakening quest in the tracker.</summary>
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
            // The next click on a quest will not make the character walk to its target.
            tracker.SetTutorialQuestStart();
            // The awakening quest is an event quest.
            AttachMarkerWhenFound(scene: 1, FastPollSeconds, () => ObjectOf(tracker.FindQuestCards().FirstOrDefault(card => card.curQuest?.questData is EventQuestData)));
        });
    }

    public override void OnDisableUI()
    {
        base.OnDisableUI();
        if (UIManager.Find<WidgetHudQuest>() is { } tracker)
            // As usual, a click on a quest now makes the character walk to its target.
            tracker.ClearInstantBlockAutoPlay();
    }
}
