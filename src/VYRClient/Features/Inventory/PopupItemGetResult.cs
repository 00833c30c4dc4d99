/*
 * Opens the result popup, fills its title, button label and item list, and hands the open popup
 * back to the caller. OK is bound to the popup's own Hide.
 */
using Engine;
using VYRShareLib;

namespace VYRClient;

/// <summary>Lists received items under a title, with an OK button.</summary>
public class PopupItemGetResult : PopupCommonResult
{
    public const string BtnOkUiKey = BtnOk1UiObjKey;

    [PublicAPI]
    public static PopupItemGetResult? Show(string title, List<ItemIdCountPair>? list)
    {
        var popup = PopupShow<PopupItemGetResult>();
        // Without an open popup there is nothing to fill, so callers must expect null.
        if (popup == null)
            return null;
        popup.SetText("lbl_title1", title);
        popup.SetText("lbl_ok1", Localization.Get("UIConfirm")!);
        popup.SetBtnDelegate(BtnOkUiKey, popup.Hide);
        popup.ShowItemList(list);
        return popup;
    }

    public override void OnEnableUI()
    {
        base.OnEnableUI();
        InitEventObjectKey([BtnOkUiKey]);
    }
}
