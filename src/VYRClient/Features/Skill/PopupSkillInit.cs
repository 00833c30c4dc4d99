/*
 * Displays the spent skill points and, on OK, looks up a reset stone and sends a request to use
 * one. The popup is deleted right after sending, without waiting for a reply.
 */
using VYRShareLib;

namespace VYRClient;

/// <summary>Asks for confirmation before a reset stone returns all skill points.</summary>
public class PopupSkillInit : UIPopup2
{
    public override void Refresh()
    {
        // Spent points are the total minus those left: 50 and 12 give 38.
        if (AccountInfo.Instance.GetCurrentCharaceter() is { } character)
            SetLabel("lbl_sp", $"{character.totalSP - character.sp}");
    }

    public override void OnUIEvent(string key, UIEventType type, UIEventObject uiEvent)
    {
        if (type == UIEventType.Click && key == "btn_ok")
            OnBtnOk();
        else if (type == UIEventType.Click && key is ("btn_cancel" or "btn_close"))
            Hide();
    }

    protected override void OnInit() => IsCanBackBtn = true;

    void OnBtnOk()
    {
        InventoryManager.instance.GetItem(eItemType.skillInit, out var stone, out _);
        if (stone is null)
        {
            // Without a stone nothing is sent and the popup stays open.
            Toast.Say("UIItemMsgNoResetItem");
            return;
        }
        InventoryManager.instance.SendUseItem(stone, target_zId: 0, count: 1, is_auto_use: false);
        UIManager.Instance.DeleteUI(ID);
    }
}
