/*
 * Points at the buttons of the PK grade popup in scenes 2 and 3, and holds back the marker of
 * scene 1 until that popup is open.
 */
namespace VYRClient;

/// <summary>Tutorial that explains how players reduce their PK grade.</summary>
public class LockTutorialRestorePKGrade : TutorialUiBase
{
    public override void OnEnableUI()
    {
        base.OnEnableUI();
        PointAt(scene: 2, UIName.POPUP_PK_GRADE, "btn_restore");
        PointAt(scene: 3, UIName.POPUP_PK_GRADE, "btn_close");
    }

    protected override void OnInit()
    {
        base.OnInit();
        RequireClickOnTarget(scenes: [3]);
        _exceptClosePopupWindowTypes.Add(typeof(PopupPkGrade));
    }

    protected override void OnScene(Scene scene)
    {
        // Scenes 2 and 3 need nothing here, because OnEnableUI sets their targets.
        if (NumberOf(scene) != 1)
            return;
        HideMarkerUntilReady(scene: 1);
        WhenOpen<PopupPkGrade>(SlowPollSeconds, _ => ShowMarker(scene: 1));
    }
}
