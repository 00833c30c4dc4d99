namespace VYRClient;

/// <summary>Tutorial for the list of dungeons, and the button that takes the player to a dungeon's entrance.</summary>
public class LockTutorialDungeonGuide : TutorialUiBase
{
    public override void OnEnableUI()
    {
        base.OnEnableUI();
        PointAt(scene: 1, UIName.WIDGET_HUD_BTN, "btn_dashboard");
        PointAt(scene: 2, UIName.WIDGET_MENU, "btn_Dungeon");
    }

    protected override void OnInit()
    {
        base.OnInit();
        RequireClickOnTarget(scenes: [1, 2, 3, 4]);
    }

    protected override void OnScene(Scene scene)
    {
        if (NumberOf(scene) != 3)
            return;
        WhenOpen<WindowDungeon>(FastPollSeconds, window =>
        {
            window.SetTutorial();
            // Prepares scene 4, which needs its marker as soon as it begins.
            PointAt(scene: 4, UIName.WINDOW_DUNGEON, "btn_enter");
            AttachMarkerWhenFound(scene: 3, FastPollSeconds, () => ObjectOf(window.FindFirstDungeonCard()));
        });
    }
}
