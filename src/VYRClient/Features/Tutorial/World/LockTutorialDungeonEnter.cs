/*
 * Points to the time label and then to the close button of the dungeon popup, which has to stay
 * open meanwhile.
 */
namespace VYRClient;

/// <summary>Tutorial that explains the popup at a dungeon's entrance.</summary>
public class LockTutorialDungeonEnter : TutorialUiBase
{
    public override void OnEnableUI()
    {
        base.OnEnableUI();
        PointAt(scene: 1, UIName.POPUP_DUNGEON_ENTER, "lbl_time");
        PointAt(scene: 2, UIName.POPUP_DUNGEON_ENTER, "btn_close");
    }

    protected override void OnInit()
    {
        base.OnInit();
        // Scene 1 only explains the time, so it requires no click there.
        RequireClickOnTarget(scenes: [2]);
        _exceptClosePopupWindowTypes.Add(typeof(PopupDungeonEnter));
    }
}
