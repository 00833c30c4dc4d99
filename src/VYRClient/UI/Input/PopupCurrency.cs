/*
 * Opens a popup in which the player picks a whole number, and reports it through one callback. The
 * buttons set the count and move the slider to match, while dragging the slider derives the count
 * from its position; both paths refresh the same label. OK and Cancel answer the pending question,
 * which runs the callback. Closing without an answer reports Cancel with 0.
 */
using Engine;
using VYRShareLib;

namespace VYRClient;

/// <summary>Lets the player select an amount from 1 to a maximum, with a slider or buttons.</summary>
public class PopupCurrency : UIPopup2
{
    public enum ePopupResult { Ok, Cancel }

    public delegate void ResultDelegate(ePopupResult result, eCurrencyType type, int count);

    const int UsualMaximum = 100, DragSound = 71013;

    ResultDelegate? OnResult;
    eCurrencyType eType;
    int itemCount, maxCount = -1;
    bool bRate;
    Slider uiCountSlider = null!;

    /// <summary>Opens the popup. Returns null for all currencies but gold and cash.</summary>
    /// <param name="bRate">true if the player enters a percentage, false for an amount of the currency</param>
    public static PopupCurrency? Show(string? title, eCurrencyType type, ResultDelegate? resultCallBack, string? labelOk, string? labelCancel,
        int maxCount, int defaultCount, bool bRate)
    {
        if (type is not (eCurrencyType.Gold or eCurrencyType.Cash))
            return null;
        var popup = UIManager.Open<PopupCurrency>();
        if (popup == null)
            return null;
        popup.SetLabel("lbl_title", title);
        popup.SetLabel("lbl_ok", labelOk);
        popup.SetLabel("lbl_cancel", labelCancel);
        popup.SetLabel("lbl_itemName", "");
        popup.SetSprite("spr_icon", GetIconSpriteName(type));
        popup.OnResult = resultCallBack;
        popup.eType = type;
        // A maximum below 1 becomes 100, so 0 or -5 both give the range 1 to 100.
        popup.maxCount = maxCount >= 1 ? maxCount : UsualMaximum;
        popup.bRate = bRate;
        // Must follow the assignments of maxCount and bRate: the clamp throws if the maximum is
        // still the initial -1, and the label needs the unit.
        popup.SetCount(defaultCount);
        popup.question.Ask(ifUnanswered: () => resultCallBack?.Invoke(ePopupResult.Cancel, type, 0));
        return popup;
    }

    public static string GetIconSpriteName(eCurrencyType type) => type switch
    {
        eCurrencyType.Cash => "common_icon_cash",
        eCurrencyType.Gold => "common_icon_coin",
        _ => "",
    };

    public override void OnUIEvent(string key, UIEventType type, UIEventObject uiEvent)
    {
        if (type != UIEventType.Click)
            return;
        switch (key)
        {
            case "btn_ok": Answer(ePopupResult.Ok, itemCount); break;
            case "btn_cancel": Answer(ePopupResult.Cancel, 0); break;
            // Gives no answer itself; deleting the popup refuses the open question, which leads to
            // the Cancel callback set in Show.
            case "btn_out": OnBtnClose(); break;
            case "btn_left": OnBtnLeft(); break;
            case "btn_right": OnBtnRight(); break;
            case "btn_min": OnBtnMin(); break;
            case "btn_max": OnBtnMax(); break;
        }
    }

    protected override void OnInit()
    {
        IsCanBackBtn = true;
        uiCountSlider = GetUIEventObjectMust<Slider>("obj_countslider");
        uiCountSlider.Changed.Add(OnProgressBarChanged);
        uiCountSlider.DragFinished += OnPlayClickSound;
    }

    void OnBtnLeft() => SetCount(itemCount - 1);
    void OnBtnRight() => SetCount(itemCount + 1);
    void OnBtnMin() => SetCount(1);
    void OnBtnMax() => SetCount(maxCount);
    void OnBtnClose() => UIManager.Instance.DeleteUI(ID);
    void OnPlayClickSound() => PlaySound(DragSound);
    void RefreshItemCount() => SetLabel("lbl_msg", bRate ? $"{itemCount}%" : $"{itemCount}");

    void OnProgressBarChanged()
    {
        // The slider holds a fraction of the maximum: with maxCount 40, 0.52 gives 20.8, rounded
        // to 21. At the far left the result 0 is raised to 1.
        itemCount = Math.Max(1, (int)MathF.Round(maxCount * uiCountSlider.Value));
        RefreshItemCount();
    }

    void SetCount(int count)
    {
        itemCount = Math.Clamp(count, 1, maxCount);
        // Moves the slider without notifying, so that the exact count is not recalculated from a
        // rounded fraction.
        uiCountSlider.Set((float)itemCount / maxCount, notify: false);
        RefreshItemCount();
    }

    void Answer(ePopupResult result, int count)
    {
        // If the callback asks a new question in this popup, it has to stay open for it.
        var hasAskedAgain = question.Answer(() => OnResult?.Invoke(result, eType, count));
        if (!hasAskedAgain)
            OnBtnClose();
    }
}
