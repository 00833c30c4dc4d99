namespace VYRClient;

/// <summary>Tutorial for the list of targets nearby.</summary>
public class LockTutorialBasic : TutorialUiBase
{
    public override void OnEnableUI()
    {
        base.OnEnableUI();
        PointAt(scene: 1, UIName.WIDGET_HUD_PICKING, "btn_pageUp");
        PointAt(scene: 2, UIName.WIDGET_HUD_PICKING, "btn_pageUp");
        PointAt(scene: 4, UIName.WIDGET_HUD_PICKING, "grp_slot");
        PointAt(scene: 6, UIName.WIDGET_HUD_PICKING, "btn_tab");
        PointAt(scene: 7, UIName.WIDGET_HUD_PICKING, "btn_pageDown");
    }

    protected override void OnInit()
    {
        base.OnInit();
        RequireClickOnTarget(scenes: [2, 3, 7]);
    }

    protected override void OnScene(Scene scene)
    {
        switch (NumberOf(scene))
        {
            // Collapses the list of nearby targets, so that the player can open it.
            case 1:
                WhenOpen<WidgetHudPicking>(SlowPollSeconds, list => list.StartTutorialBasic());
                break;
            // Points the marker to the button that refreshes the list.
            case 3 when UIManager.Find<WidgetHudPicking>() is { } list:
                AttachMarker(scene: 3, ObjectOf(list.GetCurrentRefreshBtn()));
                break;
            // Points the marker to the first target in the list.
            case 5 when UIManager.Find<WidgetHudPicking>() is { } list:
                AttachMarker(scene: 5, ObjectOf(list.GetFirstCardHudPicking()));
                break;
        }
    }
}
