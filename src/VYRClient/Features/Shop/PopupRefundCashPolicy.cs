namespace VYRClient;

/// <summary>Shown if the refund policy blocks a trade or the auction house.</summary>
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
        // Opens the customer support if the player has clicked OK.
        if (key == "btn_ok")
            PlatformManager.Instance.ShowPlatformPlate(callback: null, ZonePlayer.Instance.PCName);
    }
}
