/*
 * Fills the gold and cash labels whenever Refresh runs, and opens the shop on a click on either
 * plus button.
 */
namespace VYRClient;

/// <summary>The player's gold and cash.</summary>
public class WidgetHudCurrency : UIVYRWidget
{
    public override void Refresh()
    {
        // Without both an account and a current character, the two labels keep their last text.
        if (!Object.ActiveInHierarchy || !AccountInfo.IsInstall || AccountInfo.Instance.userInfo is not { } account
            || AccountInfo.Instance.GetCurrentCharaceter() is not { } character)
            return;
        SetLabel("lbl_gold", Amount(character.gold));
        SetLabel("lbl_cash", Amount(account.GetCash()));
    }

    public override void OnUIEvent(string key, UIEventType type, UIEventObject uiEvent)
    {
        if (type == UIEventType.Click && key is ("btn_plusgold" or "btn_pluscash"))
            WindowBmShop.OpenShop();
    }

    /// <summary>
    /// Null or empty text becomes "0".
    /// </summary>
    static string Amount(long value) => value.ToStringCurrency() is { Length: > 0 } text ? text : "0";
}
