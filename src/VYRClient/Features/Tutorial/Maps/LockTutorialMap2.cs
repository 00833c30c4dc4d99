/*
 * Leads the player through saving the current position and then shows the saved card, closes the
 * map and opens the input popup from the HUD. Scenes with fixed buttons are reserved in
 * OnEnableUI, while scenes 2, 3 and 5 ask the map for their targets. Every scene from 1 to 8
 * requires a click on its target.
 */
namespace VYRClient;

/// <summary>Tutorial in which the player saves the current position as a teleport destination.</summary>
public class LockTutorialMap2 : TutorialUiBase
{
    public override void OnEnableUI()
    {
        base.OnEnableUI();
        PointAt(scene: 1, UIName.WIDGET_HUD_RADAR, "obj_radar");
        PointAt(scene: 4, UIName.POPUP_INPUT_MEMORY, "btn_ok");
        PointAt(scene: 6, UIName.POPUP_TOPBAR, "btn_close");
        PointAt(scene: 7, UIName.WIDGET_HUD_BTN, "btn_memory");
    }

    protected override void OnInit()
    {
        base.OnInit();
        RequireClickOnTarget(scenes: [1, 2, 3, 4, 5, 6, 7, 8]);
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
                // Two waits follow each other here: first for the map to be shown, then for its
                // tab to exist.
                WhenOpen<WindowMap>(SlowPollSeconds, map => AttachMarkerWhenFound(scene: 2, SlowPollSeconds, map.GetMemoryListTabGameObj));
                break;
            case 3:
                AttachMarkerOnMap(scene: 3, map => map.GetMemoryHereCardGameObj());
                break;
            case 5:
                // The card may appear only after the position is saved, so the search repeats
                // every half second.
                AttachMarkerOnMap(scene: 5, map => map.GetFirstMemoriedCardGameObj());
                break;
            case 8:
                // Reserved only now, because scene 4 uses the same popup with btn_ok. An earlier
                // reservation could already be met when the popup opens for scene 4.
                PointAt(scene: 8, UIName.POPUP_INPUT_MEMORY, "btn_cancel");
                break;
        }
    }
}
