/*
 * Announces through the inherited ShowIn, with size and colour fixed to the default size and
 * white.
 */
using Engine;

namespace VYRClient;

/// <summary>Announces a player's rare item or pet.</summary>
public class PopupHudMessageGetItem : PopupHudMessageBox
{
    public static PopupHudMessageGetItem? ShowMsg(PopupHudMessageGetItem_Notice notice) => ShowMsg(notice.msg, notice.showTime, notice.delayTime);

    /// <summary>
    /// Yields null without calling ShowIn while UIManager is not installed.
    /// </summary>
    public static PopupHudMessageGetItem? ShowMsg(string? message, float showTime, float delayTime) =>
        UIManager.IsInstall ? ShowIn<PopupHudMessageGetItem>(message, showTime, delayTime, defaultSize, Color.White) : null;
}
