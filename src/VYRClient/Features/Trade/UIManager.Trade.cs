/*
 * Tells whether a trade window or trade request is showing.
 */
namespace VYRClient;

public partial class UIManager
{
    public bool IsShowAboutTradeUIs() => IsShown<PopupTrade>() || IsShown<PopupTradeAlarm>();
}
