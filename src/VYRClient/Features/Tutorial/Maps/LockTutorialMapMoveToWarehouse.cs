/*
 * Leads the player from the radar to a warehouse card on the map, through a confirmation, and back
 * out of the map. The radar and close buttons are reserved in OnEnableUI, and OnScene handles the
 * card and the message box as their scenes begin. Each of the four scenes requires a click on its
 * target.
 */
namespace VYRClient;

/// <summary>Tutorial in which the player sends the character to the nearest warehouse by using the map.</summary>
public class LockTutorialMapMoveToWarehouse : TutorialUiBase
{
    public override void OnEnableUI()
    {
        base.OnEnableUI();
        PointAt(scene: 1, UIName.WIDGET_HUD_RADAR, "obj_radar");
        PointAt(scene: 4, UIName.POPUP_TOPBAR, "btn_close");
    }

    protected override void OnInit()
    {
        base.OnInit();
        RequireClickOnTarget(scenes: [1, 2, 3, 4]);
    }

    protected override void OnScene(Scene scene)
    {
        switch (NumberOf(scene))
        {
            case 1:
                WhenPresent<WidgetHudRadar>(SlowPollSeconds, radar => radar.StartTutorial());
                break;
            case 2:
                HideMarkerUntilReady(scene: 2);
                WhenOpen<WindowMap>(SlowPollSeconds, map =>
                {
                    // Called once, before the search below asks the map for its target card.
                    map.StartTutorialMapMoveToWarehouse();
                    // A card that is not there yet gives null from ChildOf, and the search is
                    // repeated.
                    AttachMarkerWhenFound(scene: 2, SlowPollSeconds, () => ChildOf(map.FindTutorialMapMoveToWarehouseTargetCard(), "btn_townIcon"));
                });
                break;
            case 3:
                PointAt(scene: 3, UIName.POPUP_MESSAGE_BOX, "btn_ok2");
                break;
        }
    }
}
