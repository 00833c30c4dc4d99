/*
 * Shows the bag, then the character's equipment, in five scenes. OnEnableUI sets all the markers,
 * and only the first and last scenes require a click on the target. OnScene prepares the status
 * popup in scene 2, although the marker reaches it only in scene 4.
 */
namespace VYRClient;

/// <summary>Tutorial for the bag and the equipped items.</summary>
public class LockTutorialEquip : TutorialUiBase
{
    public override void OnEnableUI()
    {
        base.OnEnableUI();
        PointAt(scene: 1, UIName.WIDGET_HUD_BTN, "btn_inventory");
        PointAt(scene: 2, UIName.POPUP_INVENTORY, "itemList_center");
        PointAt(scene: 3, UIName.POPUP_INVENTORY, "itemList_center");
        PointAt(scene: 4, UIName.POPUP_CHARACTER_STATUS, "obj_tab1");
        PointAt(scene: 5, UIName.POPUP_INVENTORY, "btn_close");
    }

    protected override void OnInit()
    {
        base.OnInit();
        RequireClickOnTarget(scenes: [1, 5]);
    }

    protected override void OnScene(Scene scene)
    {
        if (NumberOf(scene) == 2)
            WhenOpen<PopupCharacterStatus>(SlowPollSeconds, status => status.StartEquipTutorial());
    }
}
