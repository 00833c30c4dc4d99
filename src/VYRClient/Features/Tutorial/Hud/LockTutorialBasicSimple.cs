namespace VYRClient;

/// <summary>Tutorial that points out the button for automatic play. Closing the tutorial may open attendance popups.</summary>
public class LockTutorialBasicSimple : TutorialUiBase
{
    public override void OnEnableUI()
    {
        base.OnEnableUI();
        PointAt(scene: 1, UIName.WIDGET_ACTION_BTN_BOTTOM, "btn_autoplay");
    }

    protected override void OnClose() => WebEventManager.instance.CheckAndShowAllAttendanceAutoPopups();
}
