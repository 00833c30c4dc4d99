namespace VYRClient;

/// <summary>Tutorial for the equipment slot of the mount, and the button to mount and dismount.</summary>
public class LockTutorialRide : TutorialUiBase
{
    public override void OnEnableUI()
    {
        base.OnEnableUI();
        PointAt(scene: 1, UIName.WIDGET_HUD_CHARACTER_STATUS, "btn_character1");
        PointAt(scene: 2, UIName.POPUP_CHARACTER_STATUS, "obj_rider");
        PointAt(scene: 3, UIName.WIDGET_ACTION_BTN_BOTTOM, "btn_ride");
    }

    protected override void OnInit()
    {
        base.OnInit();
        RequireClickOnTarget(scenes: [1]);
    }

    protected override void OnScene(Scene scene)
    {
        if (NumberOf(scene) == 2)
            WhenOpen<PopupCharacterStatus>(SlowPollSeconds, status => status.SetBeginRideTutorial());
    }
}
