using Engine;

namespace VYRClient;

/// <summary>Shows a notice with a title.</summary>
public class ShowMessageTitleUI : ShowMessageUI
{
    public Parameter<string> messageTitle = "";

    protected override void ShowMessage() => ChatManager.Instance.AddPopupHudMessageBoxWith(Text(messageTitle), Text(message), showTime.Value);
}
