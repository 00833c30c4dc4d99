using Engine;

namespace VYRClient;

/// <summary>Shows the button for automatic play.</summary>
public class LockTutorialBasicSimple : TutorialUiBase
{
    public override void OnEnableUI()
    {
        base.OnEnableUI();
        PointAt(1, UIName.WIDGET_ACTION_BTN_BOTTOM, "btn_autoplay");
    }

    protected override void OnInit()
    {
        base.OnInit();
        _interactiveTouchSceneNumbers.Add(1);
        _stepsAsideInFight = true;
    }

    public override bool IsInteractive(int scene) => !ZonePlayer.Instance.HasAutoPlay();

    /// <summary>A press on the button would turn off what runs already. The walk that has led here may be over since the lesson began.</summary>
    protected override bool ProcessInteractiveTouch(string key, UIEventType type, UIEventObject uiEvent) =>
        ZonePlayer.Instance.HasAutoPlay() || base.ProcessInteractiveTouch(key, type, uiEvent);

    protected override void OnClose() => WebEventManager.instance.CheckAndShowAllAttendanceAutoPopups();
}
