namespace VYRClient;

/// <summary>Popup for a captcha page. Not used: this build has no captcha.</summary>
public class PopupRecaptcha : UIPopup2
{
    [PublicAPI]
    public static PopupRecaptcha? ShowRecaptchaPopup()
    {
        var popup = UIManager.Instance.CreateUI<PopupRecaptcha>();
        if (popup != null)
            popup.Show();
        return popup;
    }

    public void ClosePopup()
    {
        if (IsShow)
            UIManager.Instance.DeleteUI(ID);
    }

    /// <summary>Lets the back key close the popup, and calls <see cref="GameManager.DisableRecaptcha"/>, which does nothing in this build.</summary>
    public override void OnStackBackBtn(ref bool isPopStack)
    {
        base.OnStackBackBtn(ref isPopStack);
        GameManager.DisableRecaptcha("");
    }

    public override void OnUIEvent(string key, UIEventType type, UIEventObject uiEvent)
    {
        if (type == UIEventType.Click && key == "btn_close")
            ClosePopup();
    }
}
