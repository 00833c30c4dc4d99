namespace VYRClient;

/// <summary>Tutorial that shows what a stat point does.</summary>
public class LockTutorialState : TutorialUiBase
{
    public override void OnEnableUI()
    {
        base.OnEnableUI();
        PointAt(scene: 1, UIName.WIDGET_HUD_CHARACTER_STATUS, "btn_character1");
        PointAt(scene: 2, UIName.POPUP_CHARACTER_STATUS, "btn_tab2");
        PointAt(scene: 3, UIName.POPUP_CHARACTER_STATUS, "btn_StatUp_Open");
        PointAt(scene: 6, UIName.POPUP_CHARACTER_STATUS_UP, "btn_cancel");
    }

    protected override void OnInit()
    {
        base.OnInit();
        RequireClickOnTarget(scenes: [1, 2, 3, 4, 6]);
    }

    protected override void OnScene(Scene scene)
    {
        switch (NumberOf(scene))
        {
            // Points the marker to the button that adds a point to Constitution.
            case 4:
                HideMarkerUntilReady(scene: 4);
                if (UIManager.Find<PopupCharacterStatusUp>() is { } points)
                    AttachMarker(scene: 4, ChildOf(points.GetCardHealthStatUp(), "btn_up"));
                break;
            // Points the marker to the character's new maximum health.
            case 5:
                HideMarkerUntilReady(scene: 5);
                if (UIManager.Find<PopupCharacterStatus>() is { } status)
                    AttachMarker(scene: 5, ChildOf(status.GetCardCharStatHP(), "lbl_value_on"));
                break;
        }
    }
}
