using Engine;
using VYRShareLib;

namespace VYRClient;

/// <summary>Asks how many items of a stack to use.</summary>
public class PopupItemDevide : UIPopup2, IEachFrame
{
    public enum ePopupResult { Ok, Cancel }

    /// <param name="item">a new object with the selected count, not the stack itself</param>
    public delegate void ResultDelegate(ePopupResult result, Item item);

    static readonly TimeSpan LockTime = TimeSpan.FromSeconds(3);
    static DateTime LastLockTime;

    ResultDelegate? OnResult;
    CardItem itemCard = null!;
    Slider uiCountSlider = null!;
    int itemCount, maxCount = -1;

    /// <summary>Whether the next typed digit is appended to the count. If false, it replaces the count.</summary>
    bool _isTyped;

    /// <param name="maxCount">highest count that the player can select; -1 for the whole stack</param>
    /// <param name="isMax">true to start with the highest count, false to start with 1</param>
    public static PopupItemDevide? Show(string? title, Item? item, ResultDelegate? resultCallBack,
        string? labelOk, string? labelCancel, int maxCount = -1, bool isMax = false)
    {
        if (item is null || UIManager.Open<PopupItemDevide>() is not { } popup)
            return null;
        var held = (int)Math.Min(item.count, int.MaxValue);
        popup.OnResult = resultCallBack;
        popup.maxCount = maxCount == -1 ? held : maxCount;
        popup.itemCard.ShowItem(item);
        popup.SetLabel("lbl_title", title);
        popup.SetLabel("lbl_ok", labelOk);
        popup.SetLabel("lbl_cancel", labelCancel);
        popup.SetLabel("lbl_itemName", Localization.Get(popup.itemCard.itemData?.itemName));
        popup.SetCount(isMax ? held : 1); // limited to maxCount
        popup._isTyped = false;
        DigitKeyFocus.Reader = popup;
        popup.uiCountSlider.Set(isMax ? 1 : 0, notify: false);
        // Reports Cancel if the popup closes without an answer. Callers then ignore the item.
        popup.question.Ask(ifUnanswered: () => resultCallBack?.Invoke(ePopupResult.Cancel, new Item { mId = item.mId, itemId = item.itemId, count = 1 }));
        return popup;
    }

    /// <summary>Makes <see cref="CheckWindowOpenLock"/> return false for <see cref="LockTime"/> at most.</summary>
    public static void SetWindowOpenLock() => LastLockTime = GameManager.Instance.GetServerLocalTime();
    public static void ReleaseWindowOpenLock() => LastLockTime = default;

    /// <summary>Returns false while the lock set by <see cref="SetWindowOpenLock"/> is active. Otherwise, removes the lock.</summary>
    public static bool CheckWindowOpenLock()
    {
        if (LastLockTime != default && GameManager.Instance.GetServerLocalTime() - LastLockTime < LockTime)
            return false;
        ReleaseWindowOpenLock();
        return true;
    }

    public override void OnUIEvent(string key, UIEventType type, UIEventObject uiEvent)
    {
        if (type != UIEventType.Click)
            return;
        switch (key)
        {
            case "btn_left": SetCountAndSlider(itemCount - 1); break;
            case "btn_right": SetCountAndSlider(itemCount + 1); break;
            case "btn_min": SetCountAndSlider(1); break;
            case "btn_max": SetCountAndSlider(maxCount); break;
            case "btn_ok": Answer(ePopupResult.Ok); break;
            case "btn_cancel": Answer(ePopupResult.Cancel); break;
            case "btn_out": UIManager.Instance.DeleteUI(ID); break;
        }
    }

    void IEachFrame.EachFrame()
    {
        if (!DigitKeyFocus.IsActive || DigitKeyFocus.Reader != this)
            return;
        foreach (var key in Input.Pressed)
        {
            if (key == Key.Enter)
            {
                Answer(ePopupResult.Ok);
                return;
            }
            if (key is not ((>= Key.D0 and <= Key.D9) or Key.Backspace))
                continue;
            long typedNumber = _isTyped ? itemCount : 0;
            var number = key == Key.Backspace ? itemCount / 10 : typedNumber * 10 + (key - Key.D0);
            SetCountAndSlider((int)Math.Min(number, maxCount));
            _isTyped = number > 0;
        }
    }

    public override void Delete() => UIManager.Instance.DeleteUI(itemCard.ID);

    protected override void OnInit()
    {
        IsCanBackBtn = true;
        itemCard = CardItem.CreateItemCard(GetUIEventObject("obj_itemcard")!.Object)!;
        uiCountSlider = GetUIEventObjectMust<Slider>("obj_countslider");
        uiCountSlider.Changed.Add(() => SetCount((int)Math.Round(maxCount * (double)uiCountSlider.Value)));
        uiCountSlider.DragFinished = () => PlaySound(UIName.sound_click_btn_red);
    }

    void SetCount(int count)
    {
        itemCount = Math.Max(1, Math.Min(count, maxCount));
        SetLabel("lbl_msg", $"{itemCount}");
    }

    /// <summary>Sets the count, and moves the slider.</summary>
    void SetCountAndSlider(int count)
    {
        SetCount(count);
        // Moves the slider without raising its event, which could change the count by rounding.
        uiCountSlider.Set((float)itemCount / maxCount, notify: false);
    }

    /// <summary>Passes the result and the selected count to the caller, and closes the popup.</summary>
    void Answer(ePopupResult result)
    {
        var hasAskedAgain = false;
        if (itemCard.item is { } item)
        {
            // Looks up the table row only for Ok, because callers ignore the item after a cancel.
            var row = result == ePopupResult.Ok ? item.GetItemData() : null;
            var selected = new Item { mId = item.mId, itemId = item.itemId, count = itemCount, itemData = row };
            // Keeps the popup open if the callback has opened it again for another question.
            hasAskedAgain = question.Answer(() => OnResult?.Invoke(result, selected));
        }
        if (!hasAskedAgain)
            UIManager.Instance.DeleteUI(ID);
    }
}
