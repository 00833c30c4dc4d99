namespace VYRClient;

/// <summary>Tells that a refund keeps the player from trading, and leads to the support that can help.</summary>
public class PopupRefundCashPolicy : UIPopup2
{
    public static PopupRefundCashPolicy? ShowRefundCashPolicyPopup()
    {
        var popup = UIManager.Instance.CreateUI<PopupRefundCashPolicy>("Common/PopupRefundCashPolicy");
        if (popup != null)
            popup.Show();
        return popup;
    }

    public void ClosePopup() => UIManager.Instance.DeleteUI(ID);

    public override void OnUIEvent(string key, UIEventType type, UIEventObject uiEvent)
    {
        if (type != UIEventType.Click || key is not ("btn_close" or "btn_ok"))
            return;
        ClosePopup();
        if (key == "btn_ok")
            PlatformManager.Instance.ShowPlatformPlate(null, ZonePlayer.Instance.PCName);
    }
}
