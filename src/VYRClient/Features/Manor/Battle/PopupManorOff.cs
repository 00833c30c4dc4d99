/*
 * Leaves the manor zone on btn_ok and closes the popup on each of the three buttons; the back
 * button only closes it.
 */
using VYRShareLib;

namespace VYRClient;

/// <summary>Asks for confirmation before the player leaves a manor.</summary>
public class PopupManorOff : UIPopup1
{
    public static void ExitManorBattle()
    {
        // Does nothing if the entered zone belongs to no manor. ExitBattleZone expects the manor's
        // id, not the zone's.
        if (DataManager.Instance.loaderZoneSetting.GetManorDataByZoneId(SceneLoader.Instance.enterZoneId) is { } manor)
            ManorManager.instance.ExitBattleZone(manor.id);
    }

    public void Close() => UIManager.Instance.DeleteUI(ID);
    public override void OnStackBackBtn(ref bool isPopStack) => Close();

    public override void OnUIEvent(string key, UIEventType type, UIEventObject uiEvent)
    {
        if (type != UIEventType.Click || key is not ("btn_ok" or "btn_close" or "btn_cancel"))
            return;
        if (key == "btn_ok")
            ExitManorBattle();
        Close();
    }

    protected override void OnInit() => IsCanBackBtn = true;
}
