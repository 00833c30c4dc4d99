/*
 * Links six toggles to window paths and an optional callback. A click runs OnToggleChanged, then
 * ChangeToggle, which has PopupMenuSide.SwitchUI exchange the windows and then calls
 * OnTabClickResult; code that selects a tab enters at ChangeToggle and switches the toggles first.
 * OnInit has to fill the toggle lists before a tab can be selected. SetTab only stores labels,
 * paths and callback, without selecting a tab.
 */
using System.Globalization;
using Engine;

namespace VYRClient;

/// <summary>A horizontal bar of up to six tabs.</summary>
public class PopupMenuTab : UIPopup1
{
    public delegate void TabClickDelegate(int tabIndex);

    const int TAB_MAX = 6;

    // {0} is the number of the tab, from 1.
    const string ToggleKey = "btn_tab{0}", PressedKey = "btn_tab{0}pressed", LabelKey = "lbl_tab{0}", PressedLabelKey = "lbl_tab{0}pressed";

    readonly List<Toggle> toggleList = [];
    readonly List<Sprite> toggle_pressedList = [];
    readonly List<string> uiNameList = [];
    TabClickDelegate? OnTabClickResult;
    /// <summary>
    /// Index of the tab whose window was last switched to. It stays unchanged when a tab without a
    /// path is selected, so the earlier window can still be found and hidden later.
    /// </summary>
    int currentTab;
    bool isInit;

    public static void ChangeTab(int index)
    {
        if (UIManager.Find<PopupMenuTab>() is { } bar)
            bar.ChangeToggle(index);
    }

    [PublicAPI]
    public void SetTabCount(int tab_count)
    {
        // Both lists are filled together in OnInit, so they share an index. Before that they are
        // empty, and the call changes nothing.
        for (var i = 0; i < toggleList.Count; i++)
        {
            toggleList[i].Object.SetActive(i < tab_count);
            toggle_pressedList[i].Object.SetActive(i < tab_count);
        }
    }

    [PublicAPI]
    public void SetTab(IReadOnlyList<string> str_tab, IReadOnlyList<string>? uiNames, TabClickDelegate? tabCallBack = null)
    {
        for (var i = 0; i < Math.Min(str_tab.Count, TAB_MAX); i++)
        {
            SetLabel(KeyOf(LabelKey, i), str_tab[i]);
            SetLabel(KeyOf(PressedLabelKey, i), str_tab[i]);
        }
        uiNameList.Clear();
        if (uiNames is not null)
            uiNameList.AddRange(uiNames);
        OnTabClickResult = tabCallBack;
    }

    /// <param name="isForce">true to switch the tabs' toggles, false if a click has already switched them</param>
    public void ChangeToggle(int index, bool isForce = true)
    {
        if (index < 0 || index >= toggleList.Count)
            return;
        if (isForce)
        {
            foreach (var toggle in toggleList)
                toggle.Value = false;
            // Runs OnToggleChanged, which also calls ChangeToggle. OnTabClickResult therefore runs twice.
            toggleList[index].Value = true;
        }
        ChangeTabUI(index);
        OnTabClickResult?.Invoke(index);
    }

    public void ChangeTabUI(int tab)
    {
        if (tab >= 0 && tab < uiNameList.Count)
            currentTab = PopupMenuSide.SwitchUI(uiNameList, currentTab, tab);
    }

    /// <param name="tabIndex">number of the tab, from 1</param>
    public void SetBadge(int tabIndex, int badgeCount)
    {
        // KeyOf adds 1 again: tab 3 is passed as 2 and gives btn_tab3.
        var widget = GetUIEventObject<Widget>(KeyOf(ToggleKey, tabIndex - 1));
        if (widget == null)
            return;
        // The count decides only whether the badge is there; its text is N for 1 as for 5.
        if (badgeCount < 1)
            UIBadgeManager.Instance.DeleteBadgeCard(widget);
        else
            UIBadgeManager.Instance.AddBadge(widget, UIBadgeManager.eBadgePosition.TOP_LEFT, "N");
    }

    public void HideUI()
    {
        currentTab = 0;
        uiNameList.Clear();
        for (var tab = 1; tab <= TAB_MAX; tab++)
            SetBadge(tab, badgeCount: 0);
        Hide();
    }

    public override void OnEnableUI()
    {
        // Before OnInit there are no toggles, and OnInit selects the tab itself.
        if (isInit)
            ChangeToggle(currentTab);
    }

    public override void OnDisableUI()
    {
        if (!FrameLoop.IsQuitting)
            currentTab = 0;
    }

    protected override void OnInit()
    {
        toggleList.Clear();
        toggle_pressedList.Clear();
        for (var i = 0; i < TAB_MAX; i++)
        {
            var toggle = GetUIEventObjectMust<Toggle>(KeyOf(ToggleKey, i));
            // A second subscription would run the handler twice for each click.
            if (!toggle.Changed.Contains(OnToggleChanged))
                toggle.Changed.Add(OnToggleChanged);
            toggleList.Add(toggle);
            toggle_pressedList.Add(GetUIEventObjectMust<Sprite>(KeyOf(PressedKey, i)));
        }
        ChangeToggle(currentTab);
        isInit = true;
    }

    void OnToggleChanged()
    {
        // A toggle that was switched off is ignored. A name that ends in 3 gives index 2. With
        // isForce true, ChangeToggle would set the toggles again and end up back here.
        if (Toggle.Current is { Value: true } toggle)
            // Shows the selected tab. The last character of the toggle's name is the tab's number, from 1.
            ChangeToggle(toggle.Object.Name[^1] - '1', isForce: false);
    }

    static string KeyOf(string format, int tab) => string.Format(CultureInfo.InvariantCulture, format, tab + 1);
}
