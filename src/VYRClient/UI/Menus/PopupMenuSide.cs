using Engine;

namespace VYRClient;

/// <summary>The vertical tab bar beside a full-screen window.</summary>
public class PopupMenuSide : UIPopup1
{
    public delegate void TabClickDelegate(int tabIndex);

    /// <summary>Number of tabs that fit without scrolling.</summary>
    const int VisibleTabs = 7;

    /// <summary>Paths of the tabs' windows; empty if <see cref="OnTabClickResult"/> opens the windows.</summary>
    readonly List<string> uiNameList = [];
    readonly List<string> tabNameList = [];
    readonly Dictionary<int, CardMenuSide> cardDic = [];
    TabClickDelegate? OnTabClickResult;
    int selectedIndex, tabCount;

    public static void ChangeTab(int index)
    {
        if (UIManager.Find<PopupMenuSide>() is { } bar)
            bar.ChangeToggle(index);
    }

    public static CardMenuSide? GetCardMenuSide(int tabIndex) =>
        UIManager.Find<PopupMenuSide>() is { } bar ? bar.GetCard(tabIndex) : null;

    public void SetTab(IReadOnlyList<string> str_tab, IReadOnlyList<string>? uiNames = null, TabClickDelegate? tabCallBack = null)
    {
        tabNameList.Clear();
        tabNameList.AddRange(str_tab);
        uiNameList.Clear();
        if (uiNames is not null)
            uiNameList.AddRange(uiNames);
        OnTabClickResult = tabCallBack;
        SetTabCount(str_tab.Count);
        MakeCards();
    }

    public void SetTabCount(int count) => tabCount = count;
    public int GetTabCount() => tabCount;
    public int GetSelectedIndex() => selectedIndex;
    public CardMenuSide? GetCard(int index) => cardDic.GetValueOrDefault(index);
    public BadgeCard? GetBadgeCard(int tabIndex) => GetCard(tabIndex) is { } card ? card.GetBadgeCard() : null;
    public void OnBtnTab(int index) => ChangeToggle(index);

    /// <param name="isForce">whether to highlight the new tab</param>
    public void ChangeToggle(int index, bool isForce = true, bool callback = true)
    {
        if (index < 0 || index >= tabNameList.Count)
            return;
        if (isForce)
        {
            foreach (var (tab, card) in cardDic)
                card.RefreshBtnState(tab == index);
        }
        ChangeTabUI(index);
        if (callback)
            OnTabClickResult?.Invoke(index);
        // Stores the new tab here too, because ChangeTabUI does so only for tabs with a window.
        selectedIndex = index;
    }

    public void ShowBadge(int tabIndex, bool isShow) => SetBadge(tabIndex, isShow);

    /// <summary>Shows or hides the badge of a tab, always at its upper left.</summary>
    /// <param name="pos">is not used</param>
    public void SetBadge(int tabIndex, bool isNew, UIBadgeManager.eBadgePosition pos = UIBadgeManager.eBadgePosition.TOP_LEFT, int badgeType = 1)
    {
        if (GetCard(tabIndex) is { } card)
            card.ShowBadge(isNew, badgeType);
    }

    public void HideUI()
    {
        foreach (var card in cardDic.Values)
            card.ShowBadge(isShowBadge: false);
        tabNameList.Clear();
        uiNameList.Clear();
        Hide();
    }

    public override void OnEnableUI() { }

    public override void OnDisableUI()
    {
        if (!FrameLoop.IsQuitting)
            selectedIndex = 0;
    }

    protected override void OnInit()
    {
        IsCanBackBtn = false;
        ChangeToggle(0, isForce: false);
    }

    void ChangeTabUI(int tab)
    {
        if (tab < 0 || tab >= uiNameList.Count)
            return;
        selectedIndex = SwitchUI(uiNameList, selectedIndex, tab);
    }

    /// <summary>Hides the window of the old tab, and shows the window of the new tab. Does nothing if the tab is unchanged.</summary>
    internal static int SwitchUI(List<string> uiNames, int from, int to)
    {
        // Limits the old tab's index, which may come from an earlier, longer list.
        var before = uiNames[Math.Clamp(from, 0, uiNames.Count - 1)];
        var after = uiNames[to];
        if (from != to && UIManager.Instance.GetUI(before) is { } shown)
        {
            // Removes the old window from the back stack, because Hide keeps full-screen windows there.
            UIManager.Instance.RemoveStack(shown.ID);
            shown.Hide();
        }
        if (before != after)
            UIManager.Instance.ShowUI(after);
        return to;
    }

    /// <summary>Shows a card for each tab. Spare cards are hidden, and used again for the next window.</summary>
    void MakeCards()
    {
        cardDic.Clear();
        var grid = GetUIEventObjectMust<Grid>("obj_grid");
        var count = Math.Max(tabNameList.Count, grid.ChildCount);
        for (var index = 0; index < count; index++)
        {
            var card = index < grid.ChildCount ? GetCard<CardMenuSide>(grid, index) : CardMenuSide.CreateCard(grid.Object);
            if (card == null)
                continue;
            card.Object.Name = $"CardMenuSide{index:D2}";
            card.index = index;
            if (index >= tabNameList.Count)
            {
                card.Hide();
                continue;
            }
            card.Show();
            card.SetTabLabel(tabNameList[index]);
            // EventSelect does nothing, because the card's buttons call OnBtnTab.
            card.EventSelect = static _ => { };
            cardDic.Add(index, card);
        }
        grid.Reposition();
        var scroll = GetUIEventObjectMust<ScrollView>("obj_scroll");
        scroll.ResetPosition();
        // Lets clicks beside the tabs reach the window behind the bar if all tabs fit.
        scroll.GetComponent<TouchArea>()!.Enabled = tabNameList.Count > VisibleTabs;
        SetVisible("obj_arrow", tabNameList.Count > VisibleTabs);
    }
}
