/*
 * Leads the player from the menu into the pet window and out again, in six scenes. OnEnableUI sets
 * the markers of scenes 1 and 2. The start of scene 3 prepares those of scenes 3 to 6 together,
 * and OnScene ignores the other scenes.
 */
namespace VYRClient;

public class LockTutorialPet : TutorialUiBase
{
    const int FirstPetScene = 3, RegisterScene = 4, MixTabScene = 5, ClosingScene = 6;

    public override void OnEnableUI()
    {
        base.OnEnableUI();
        PointAt(scene: 1, UIName.WIDGET_HUD_BTN, "btn_dashboard");
        PointAt(scene: 2, UIName.WIDGET_MENU, "btn_pet");
    }

    protected override void OnInit()
    {
        base.OnInit();
        RequireClickOnTarget(scenes: [1, 2, MixTabScene, ClosingScene]);
    }

    protected override void OnScene(Scene scene)
    {
        if (NumberOf(scene) != FirstPetScene)
            return;
        // Starts polling two scenes early, because the tab's card has to be found at run time.
        AttachMarkerWhenFound(MixTabScene, SlowPollSeconds, () => ChildOf(PopupMenuSide.GetCardMenuSide(tabIndex: 1), "btn_tab"));
        WhenOpen<WindowPet>(FastPollSeconds, window =>
        {
            PointAt(RegisterScene, UIName.WINDOW_PET, "btn_register_off");
            AttachMarkerWhenFound(FirstPetScene, FastPollSeconds, window.GetFirstCardPetInvenGameObj);
        });
        PointAt(ClosingScene, UIName.POPUP_TOPBAR, "btn_close");
    }
}
