namespace VYRClient;

/// <summary>Shows the button for automatic play.</summary>
public class LockTutorialBasicSimple : TutorialUiBase
{
    public override void OnEnableUI()
    {
        base.OnEnableUI();
        PointAt(1, UIName.WIDGET_ACTION_BTN_BOTTOM, "btn_autoplay");
    }

    /// <summary>A press on the button would turn off what runs already.</summary>
    protected override void OnScene(Scene scene)
    {
        if (!ZonePlayer.Instance.HasAutoPlay())
            _pressableSceneNumbers.Add(NumberOf(scene));
    }

    protected override void OnClose() => WebEventManager.instance.CheckAndShowAllAttendanceAutoPopups();
}
