using System.Text.Json;
using Engine;

namespace VYRClient;

/// <summary>A banner with a localized text. Event graphs pass the text's key as {"messageKey": "..."}.</summary>
public class PopupHudManorNotice : UIPopup1
{
    public override void SetJsonParam(string jsonParamStr)
    {
        using var document = JsonDocument.Parse(jsonParamStr);
        if (document.RootElement.TryGetProperty("messageKey", out var messageKey))
            SetMessage(Localization.Get(messageKey.GetString()));
    }

    public void SetMessage(string? message) => SetLabel("message_label", message);

    protected override void OnInit() => IsCanBackBtn = false;
}
