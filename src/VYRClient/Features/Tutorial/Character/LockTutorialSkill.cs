/*
 * Guides the player from the menu to the skill window and through its parts, in six scenes.
 * OnEnableUI points at targets known by window and key. Scene 5 is absent there, because OnScene
 * attaches its marker during scene 4, once the window is open and the tab is found.
 */
namespace VYRClient;

/// <summary>Tutorial for the skill window.</summary>
public class LockTutorialSkill : TutorialUiBase
{
    public override void OnEnableUI()
    {
        base.OnEnableUI();
        PointAt(scene: 1, UIName.WIDGET_HUD_BTN, "btn_dashboard");
        PointAt(scene: 2, UIName.WIDGET_MENU, "btn_skill");
        PointAt(scene: 3, UIName.WINDOW_SKILL_MANAGER, "btn_levelup");
        PointAt(scene: 4, UIName.WINDOW_SKILL_MANAGER, "centerPos_skillView");
        PointAt(scene: 6, UIName.WINDOW_SKILL_MANAGER, "grp_sp");
    }

    protected override void OnInit()
    {
        base.OnInit();
        RequireClickOnTarget(scenes: [1, 2, 5]);
    }

    protected override void OnScene(Scene scene)
    {
        switch (NumberOf(scene))
        {
            case 3:
                // The call is static and ignores the window it is given; the wait only delays it
                // until the window is open.
                WhenOpen<WindowSkillManager>(SlowPollSeconds, _ => WindowSkillManager.StartSkillTutorial());
                break;
            case 4:
                // Attaches the next scene's marker to the tab for passive skills.
                WhenOpen<WindowSkillManager>(FastPollSeconds, _ =>
                    AttachMarkerWhenFound(scene: 5, FastPollSeconds, () => ChildOf(WindowSkillManager.GetPassiveTab(), "btn_tab")));
                break;
        }
    }
}
