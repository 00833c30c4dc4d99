/*
 * Fills a result popup with texts, reward cards and buttons, and can count down to an automatic
 * end. Enabling the popup clears the list and hides its parts, so callers fill it after PopupShow
 * has returned. They register button keys with InitEventObjectKey first and then give each its
 * action with SetBtnDelegate, which also reveals the button. A click arrives in OnUIEvent and runs
 * the action through Excute. Subclasses react to the end of the countdown in TimeIsUp.
 */
using System.Collections;
using System.Globalization;
using Engine;
using VYRShareLib;

namespace VYRClient;

/// <summary>Shows a result with titles, items and buttons. The caller sets the actions of the buttons.</summary>
public abstract class PopupCommonResult : UIPopup2
{
    public delegate void SelectBtnDelegate();

    protected const string BtnOk1UiObjKey = "btn_ok1";
    const string ListKey = "grid_itemlist";
    const int CountdownSeconds = 20;

    static readonly string[] Hidden =
        [BtnOk1UiObjKey, "btn_ok2", "btn_close", "btn_option1", "btn_option2", "obj_itemlist", "lbl_zonename", "lbl_title1", "lbl_title2", "lbl_fail"];

    static readonly string[] Emptied = ["lbl_fail", "lbl_zonename", "lbl_title1", "lbl_title2", "lbl_ok1", "lbl_ok2", "lbl_close", "lbl_option1"];

    /// <summary>Action of each button, by the button's key.</summary>
    protected readonly Dictionary<string, SelectBtnDelegate?> dicDelegateFn = [];
    Coroutine? co;

    /// <summary>Seconds that the countdown has run. Stopping the countdown does not reset this value.</summary>
    protected float currentTime;

    [PublicAPI]
    public static T? PopupShow<T>() where T : PopupCommonResult
    {
        var popup = UIManager.Instance.CreateUI<T>(UIName.POPUP_COMMON_RESULT);
        if (popup != null)
            popup.Show();
        return popup;
    }

    public void InitEventObjectKey(List<string>? keys)
    {
        if (keys is null)
            return;
        // Forgets all earlier actions. A null entry marks a key as known but still without an
        // action.
        dicDelegateFn.Clear();
        foreach (var key in keys)
            dicDelegateFn[key] = null;
    }

    [PublicAPI]
    public void SetBtnDelegate(string key, SelectBtnDelegate? fn)
    {
        // Ignores keys that were not registered. Passing null does not remove an action that is
        // already set.
        if (fn is null || !dicDelegateFn.ContainsKey(key))
            return;
        dicDelegateFn[key] = fn;
        SetVisible(key, true);
    }

    public void SetText(string key, string text)
    {
        if (!HasUiEventObject(key))
            return;
        // InitUI has hidden some labels, so setting a text must also show its label.
        SetLabel(key, text);
        SetVisible(key, true);
    }

    public void SetInfo(string text) => SetText("lbl_title2", text);

    [PublicAPI]
    public void ShowItemList(List<ItemIdCountPair>? list)
    {
        if (list is null || list.Count == 0)
            return;
        SetVisible("obj_itemlist", true);
        SetVisible(ListKey, true);
        var grid = GetUIEventObject<Grid>(ListKey);
        if (grid == null)
            return;
        // Removes the old cards first, so a second call replaces the list instead of extending it.
        DeleteAllCard(grid);
        foreach (var entry in list)
        {
            // Skips entries whose item is not in the tables; the rest are still shown.
            if (entry is null || UITables.ItemData(entry.itemId) is not { } item)
                continue;
            var card = CardItem.CreateItemCard(grid.Object);
            if (card == null)
                continue;
            card.ShowItem(item, entry.count);
            card.Show();
        }
        // Arranges the grid once, after the last card was added.
        grid.Reposition();
    }

    /// <summary>Runs the action that <see cref="SetBtnDelegate"/> has set for a button. OK and Close also delete the popup.</summary>
    public void Excute(string key)
    {
        if (!dicDelegateFn.TryGetValue(key, out var action) || action is null)
            return;
        // Runs before the popup is deleted, so the action can still use it. The option buttons
        // leave the popup open.
        action();
        if (key is BtnOk1UiObjKey or "btn_ok2" or "btn_close")
            UIManager.Instance.DeleteUI(ID);
    }

    /// <summary>Starts the countdown of <see cref="CountdownSeconds"/>, or resumes it where it was stopped.</summary>
    /// <param name="maxTime">is not used</param>
    /// <param name="intervalTime">is not used</param>
    [PublicAPI]
    public void StartCorQuit(float maxTime = CountdownSeconds, float intervalTime = 1)
    {
        // Ends a running countdown first; otherwise two would raise currentTime together and the
        // time would pass twice as fast.
        StopCountdown();
        if (Object.ActiveInHierarchy)
            co = StartCoroutine(CoCountdown());
    }

    public void StopCountdown()
    {
        co?.Stop();
        co = null;
    }

    public void InitUI()
    {
        foreach (var key in Hidden)
            SetVisible(key, false);
        foreach (var key in Emptied)
            SetLabel(key, "");
    }

    public virtual void TimeIsUp() { }

    public override void OnEnableUI()
    {
        base.OnEnableUI();
        Empty();
        InitUI();
    }

    public override void OnDisableUI()
    {
        // Skips the cleanup while the game is quitting.
        if (FrameLoop.IsQuitting)
            return;
        Empty();
        StopCountdown();
    }

    public override void OnUIEvent(string key, UIEventType type, UIEventObject uiEvent)
    {
        if (type == UIEventType.Click)
            Excute(key);
    }

    void Empty()
    {
        var grid = GetUIEventObject<Grid>(ListKey);
        if (grid != null)
            DeleteAllCard(grid);
    }

    IEnumerator CoCountdown()
    {
        // Shows 20 at first and 1 when currentTime is 19; a second later the loop ends and
        // TimeIsUp runs. The value rises before the wait, so a countdown stopped while showing 15
        // resumes with 14. After a full run currentTime stays at 20, so a new start calls TimeIsUp
        // at once unless a subclass has reset it.
        while (currentTime < CountdownSeconds)
        {
            SetInfo(Localization.Format("UIRemainingSec", (CountdownSeconds - currentTime).ToString(CultureInfo.InvariantCulture)));
            currentTime++;
            yield return Waiters.Seconds(1);
        }
        // Cleared before TimeIsUp, so that an override can start or stop a countdown without
        // touching this finished one.
        co = null;
        TimeIsUp();
    }
}
