namespace VYRClient;

/// <summary>Tutorial for the window of pets.</summary>
public class LockTutorialPet : TutorialUiBase
{
    public override void OnEnableUI()
    {
        base.OnEnableUI();
        PointAt(scene: 1, UIName.WIDGET_HUD_BTN, "btn_dashboard");
        PointAt(scene: 2, UIName.WIDGET_MENU, "btn_pet");
    }

    protected override void OnInit()
    {
        base.OnInit();
        RequireClickOnTarget(scenes: [1, 2, 5, 6]);
    }

    protected override void OnScene(Scene scene)
    {
        if (NumberOf(scene) != 3)
            return;
        // Scene 3 also prepares the markers of the later scenes.
        AttachMarkerWhenFound(scene: 5, SlowPollSeconds, () => ChildOf(PopupMenuSide.GetCardMenuSide(tabIndex: 1), "btn_tab"));
        WhenOpen<WindowPet>(FastPollSeconds, window =>
        {
            PointAt(scene: 4, UIName.WINDOW_PET, "btn_register_off");
            AttachMarkerWhenFound(scene: 3, FastPollSeconds, window.GetFirstCardPetInvenGameObj);
        });
        PointAt(scene: 6, UIName.POPUP_TOPBAR, "btn_close");
    }
}
