/*
 * Checks the side menu and the tab bar: how they create and reuse cards, which tab index they
 * report, and how they switch windows and badges. Bar opens the side menu with a number of tabs
 * and sends reported indices into _pressed, which the tests compare at the end.
 */
using Engine;
using VYRClient;

namespace ClientTests;

public sealed class MenuTests : UIGame
{
    readonly List<int> _pressed = [];

    /// <summary>
    /// Opening again sets new tabs on the same menu, which the first test relies on when it goes
    /// from nine tabs to three. Without uiNames, a tab has no window to open.
    /// </summary>
    PopupMenuSide Bar(int tabs, params string[] uiNames)
    {
        var bar = UIManager.Open<PopupMenuSide>()!;
        bar.SetTab([.. Enumerable.Range(0, tabs).Select(tab => $"tab {tab}")], uiNames, _pressed.Add);
        return bar;
    }

    [Fact]
    public void The_side_menu_creates_a_card_for_each_tab_and_keeps_spare_ones()
    {
        var bar = Bar(9);
        var grid = bar.GetUIEventObject<Grid>("obj_grid")!;
        Assert.Equal((9, "CardMenuSide08", true), (grid.ChildCount, grid.ChildAt(8)!.Object.Name, bar.GetVisible("obj_arrow")));
        bar = Bar(3);
        // All nine card objects stay in the grid, but GetCards counts just the three in use.
        Assert.Equal((9, 3, false), (grid.ChildCount, UIBase.GetCards(grid).Count, bar.GetVisible("obj_arrow")));
        // With three tabs the valid indices are 0 to 2, so -1 and 3 must be ignored without a
        // report.
        bar.ChangeToggle(-1);
        bar.ChangeToggle(3);
        Assert.Empty(_pressed);
        bar.ChangeToggle(0);
        // Without force, the index moves to 2 and is reported, but the pressed look stays on card
        // 0.
        bar.ChangeToggle(2, isForce: false);
        Assert.Equal((2, true, false), (bar.GetSelectedIndex(), bar.GetCard(0)!.GetVisible("btn_tab_pressed"), bar.GetCard(2)!.GetVisible("btn_tab_pressed")));
        bar.ShowBadge(1, isShow: true);
        Assert.True(bar.GetBadgeCard(1) != null);
        Frames(2);
        Press(bar.GetCard(1)!, "btn_tab");
        Seconds(0.5f);
        Press(bar.GetCard(1)!, "btn_tab_pressed");
        // Two calls to ChangeToggle give 0 and 2; the two presses on tab 1 give 1 twice, as a
        // press on the selected tab is reported too.
        Assert.Equal([0, 2, 1, 1], _pressed);
    }

    [Fact]
    public void A_side_tab_opens_its_window_in_place_of_the_previous_one()
    {
        foreach (var name in (string[])["A/PopupProbe", "B/PopupProbe", "C/PopupProbe"])
            Written[name] = "<ui w=\"10\" h=\"10\"/>";
        UI.ShowUI("A/PopupProbe");
        var bar = Bar(3, "A/PopupProbe", "B/PopupProbe", "C/PopupProbe");
        bar.ChangeToggle(2);
        Assert.False(UI.IsShow("A/PopupProbe"));
        Assert.True(UI.IsShow("C/PopupProbe"));
        // Choosing the tab that is already open must not close its window.
        bar.ChangeToggle(2);
        Assert.True(UI.IsShow("C/PopupProbe"));
        Assert.True(UI.OnBtnBack());
        Assert.False(UI.IsShow("C/PopupProbe"));
    }

    [Fact]
    public void The_tab_bar_reports_pressed_tabs_and_shows_badges()
    {
        var bar = UIManager.Open<PopupMenuTab>()!;
        bar.SetTabCount(3);
        bar.SetTab(["a", "b", "c"], uiNames: null, _pressed.Add);
        Frames(2);
        Press(bar, "btn_tab3");
        // Button names count from 1 and reported indices from 0, so btn_tab3 reports 2.
        Assert.Equal([2], _pressed);
        Assert.False(bar.GetVisible("btn_tab4"));
        bar.SetBadge(1, 2);
        Assert.True(UIBadgeManager.Instance.GetBadgeCard(bar.GetUIEventObject<Widget>("btn_tab1")) != null);
        bar.HideUI();
        // The badge is looked for one frame after hiding, when it must be gone.
        Frames(1);
        Assert.True(UIBadgeManager.Instance.GetBadgeCard(bar.GetUIEventObject<Widget>("btn_tab1")) == null);
    }
}
