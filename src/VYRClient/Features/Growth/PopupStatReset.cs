/*
 * Offers the paid reset of growth points and later shows its result, with the static isResetMode
 * choosing the view. Callers set the flag before opening the popup. Confirming sends the request;
 * the server's reply reopens the popup in result mode and supplies the number through
 * RefreshResult.
 */
using VYRShareLib;

namespace VYRClient;

/// <summary>Resets all spent growth points, then shows how many were returned.</summary>
public class PopupStatReset : UIPopup2
{
    /// <summary>True while the popup offers the reset, false while it shows the result.</summary>
    public static bool isResetMode = true;

    public static long Price => DataManager.Instance.GetConfigConstatant().statGrowPointResetGold;

    public void RefreshResult(int collectionGP) => SetLabel("lbl_collection_GP2", $"{collectionGP}p");

    public override void Refresh()
    {
        SetVisible("obj_stat_reset", isResetMode);
        SetVisible("obj_stat_result", !isResetMode);
        // In result mode the spent points can no longer be computed, since gp equals totalGP after
        // the reset; RefreshResult sets the number instead.
        if (!isResetMode || AccountInfo.Instance.GetCurrentCharaceter() is not { } character)
            return;
        SetLabel("lbl_collection_GP", $"{character.totalGP - character.gp}p");
        SetLabel("lbl_price", Price.ToStringCurrency());
    }

    public override void OnUIEvent(string key, UIEventType type, UIEventObject uiEvent)
    {
        if (type != UIEventType.Click)
            return;
        if (key == "btn_reset_ok")
            OnBtnReset();
        else if (key is "btn_reset_cancel" or "btn_result_ok" or "btn_close")
            UIManager.Instance.DeleteUI(ID);
    }

    protected override void OnInit() => IsCanBackBtn = true;

    static void OnBtnReset()
    {
        if (Wallet.Gold < Price)
        {
            Toast.Say("UiCharacterStatResetFail");
            return;
        }
        ZonePacketHandler.SendGrowPointReset();
        // Pending points are dropped as well, and the rows return when the reply refreshes the
        // panel.
        if (UIManager.Shown<PopupCharacterStatusUp>() is { } panel)
            panel.StatListClear();
    }
}
