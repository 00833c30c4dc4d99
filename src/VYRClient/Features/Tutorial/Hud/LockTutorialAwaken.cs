using VYRShareLib;

namespace VYRClient;

/// <summary>Shows the awakening quest in the tracker.</summary>
public class LockTutorialAwaken : TutorialUiBase
{
    protected override void OnInit()
    {
        base.OnInit();
        _interactiveTouchSceneNumbers.Add(1);
    }

    protected override void OnScene(Scene scene)
    {
        if (NumberOf(scene) != 1)
            return;
        HideMarker(1);
        WhenPresent<WidgetHudQuest>(FastPollSeconds, tracker =>
        {
            // Opens the tracker's quest tab. The next tap on a card does not make the character walk.
            tracker.SetTutorialQuestStart();
            // The awakening quest is an event quest.
            AttachMarkerWhenFound(scene: 1, FastPollSeconds, () => ObjectOf(tracker.FindQuestCards().FirstOrDefault(card => card.curQuest?.questData is EventQuestData)));
        });
    }

    public override void OnDisableUI()
    {
        base.OnDisableUI();
        if (UIManager.Find<WidgetHudQuest>() is { } tracker)
            // Taps on a card make the character walk again.
            tracker.ClearInstantBlockAutoPlay();
    }
}
