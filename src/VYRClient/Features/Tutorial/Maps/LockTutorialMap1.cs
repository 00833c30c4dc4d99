/*
 * Leads the player from the radar to the map, to the first hunt card in its list, to the teleport
 * button and to the price popup. Only the radar's marker is reserved in OnEnableUI. The others are
 * attached in OnScene, because their targets are cards found through the open map, or a popup that
 * appears later.
 */
namespace VYRClient;

/// <summary>Tutorial in which the player teleports to a destination from the map's list.</summary>
public class LockTutorialMap1 : TutorialUiBase
{
    public override void OnEnableUI()
    {
        base.OnEnableUI();
        PointAt(scene: 1, UIName.WIDGET_HUD_RADAR, "obj_radar");
    }

    protected override void OnInit()
    {
        base.OnInit();
        // Scene 2 is left out, so it can go on without a click on the card. Scene 3 points to the
        // same card and requires the click.
        RequireClickOnTarget(scenes: [1, 3, 4, 5]);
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
                    // Prepares the map before the first search for the card.
                    map.StartTutorialMap1();
                    AttachMarkerWhenFound(scene: 2, FastPollSeconds, () => ObjectOf(map.GetFirstCardHuntInfo()));
                });
                break;
            case 3:
                // Looks for the map only once, when the scene begins, and then polls for the card.
                // The map must therefore still exist from scene 2.
                AttachMarkerOnMap(scene: 3, map => ObjectOf(map.GetFirstCardHuntInfo()));
                break;
            case 4:
                AttachMarkerOnMap(scene: 4, map => ChildOf(map.GetCardMapHuntInfo(), "btn_teleport"));
                break;
            case 5:
                HideMarkerUntilReady(scene: 5);
                // ChildOf accepts null, so the polling simply goes on until the price popup is
                // shown.
                AttachMarkerWhenFound(scene: 5, SlowPollSeconds, () => ChildOf(UIManager.Shown<PopUpPrice>(), "bt_Ok2"));
                break;
        }
    }
}
