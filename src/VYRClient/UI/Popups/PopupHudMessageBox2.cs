/*
 * Gives the toast a type of its own, so that ShowIn opens a box separate from the first. The
 * inherited ShowByCreate and ShowCannotDoThatInBattle still use PopupHudMessageBox, even when
 * called through this class.
 */
using Engine;
using VYRShareLib;

namespace VYRClient;

/// <summary>A second toast, which can be shown together with the first.</summary>
public class PopupHudMessageBox2 : PopupHudMessageBox
{
    public static new PopupHudMessageBox2? Show(string? message, float showTime, float delayTime) =>
        ShowIn<PopupHudMessageBox2>(message, showTime, delayTime, defaultSize, Color.White);

    [PublicAPI]
    public static new PopupHudMessageBox2? CustomShow(string? message, int fontSize, eFontColor fontColor, float showTime, float delayTime) =>
        ShowIn<PopupHudMessageBox2>(message, showTime, delayTime, fontSize, UIAssist.ColorTypeToColor(fontColor));
}
