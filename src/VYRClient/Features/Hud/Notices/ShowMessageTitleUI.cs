/*
 * Passes title and message through Text and hands them to ChatManager for showTime.
 */
using Engine;

namespace VYRClient;

public class ShowMessageTitleUI : ShowMessageUI
{
    public Parameter<string> messageTitle = "";

    protected override void ShowMessage() => ChatManager.Instance.AddPopupHudMessageBoxWith(Text(messageTitle), Text(message), showTime.Value);
}
