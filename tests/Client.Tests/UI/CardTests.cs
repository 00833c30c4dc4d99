/*
 * Drives the client's UI pieces through fed touches and clicks, then checks the formatting and
 * tooltip helpers of UIUtil. The popup and tree tests store markup in Written under a path, create
 * the UI from that same path, act on it, let frames pass and compare the outcome with an expected
 * log or a string of visibility digits. Events land in _told, or in UIManagerTests.Told for events
 * that a popup receives from its markup buttons. The second list is static and shared with other
 * tests, so it is cleared before each stage that reads it.
 */
using System.Numerics;
using Engine;
using VYRClient;
using VYRShareLib;

namespace ClientTests;

public sealed class CardTests : UIGame
{
    /// <summary>
    /// Keeps callback names in the order they arrive. xUnit builds a new instance of the class for
    /// each test, so the list starts empty without clearing.
    /// </summary>
    readonly List<string> _told = [];

    /// <summary>
    /// The markup has to be in Written before CreateUI asks for that path. The card then gets the
    /// Window panel as its parent and is shown, so that touches can reach it.
    /// </summary>
    CardProbe Card(float x = 0)
    {
        Written["Test/CardProbe"] = """<card w="100" h="100"/>""";
        var card = UI.CreateUI<CardProbe>("Test/CardProbe")!;
        card.SetUIParent(UI.GetUIPanel(UIManager.eUIPanelType.Window)!.Object, false);
        card.SetLocalPosition(x, 0, 0);
        card.Show();
        return card;
    }

    [Fact]
    public void A_card_raises_events_for_taps_and_long_presses()
    {
        var card = Card();
        card.EventSelect = _ => _told.Add("tap");
        card.EventLongClick = _ => _told.Add("long");
        Press(card.Object);
        var place = CenterOf(card.Object);
        // Holding for 0.8 seconds raises the long press, and letting go still raises a tap.
        // Together with the plain Press before it, that makes tap, long, tap.
        Input.FeedTouch(Touch.LeftButton, place, down: true);
        Seconds(0.8f);
        Input.FeedTouch(Touch.LeftButton, place, down: false);
        Frames(2);
        Assert.Equal(["tap", "long", "tap"], _told);

        Input.FeedTouch(Touch.LeftButton, place, down: true);
        Frames(2);
        // The finger slides 10 units before the hold time has run out, so the same 0.8 seconds
        // that gave "long" above now add nothing. It is never lifted, so no tap can come either,
        // and the count stays at 3.
        Input.FeedTouch(Touch.LeftButton, place + new Vector2(10, 0), down: true);
        Seconds(0.8f);
        Assert.Equal(3, _told.Count);
    }

    [Fact]
    public void Rows_of_a_tree_list_expand_and_collapse()
    {
        Written["Test/WindowProbe"] = """<ui w="800" h="800"><grid key="tree_grid" cell="600x80" line="1"><comp class="UIEventTreeObject" EventKey="tree"/></grid></ui>""";
        var tree = UI.CreateUI("Test/WindowProbe", parent: null, className: null, init: true)!.GetUIEventObject("tree") as UIEventTreeObject;
        tree!.Object.SetActive(true);
        // The first argument is the depth of a row, and the order of the calls builds the tree:
        // depths 0, 1, 2, 1, 0 make row 2 a child of row 1, and rows 1 and 3 children of row 0.
        // Row 0 starts collapsed (Plus), so only the two rows of depth 0 show, which reads
        // "10001".
        tree.SetTreeCard(0, Card(), eTreeCardStateType.Plus);
        tree.SetTreeCard(1, Card(), eTreeCardStateType.Minus);
        tree.SetTreeCard(2, Card(), eTreeCardStateType.Leaf);
        tree.SetTreeCard(1, Card(), eTreeCardStateType.Leaf);
        tree.SetTreeCard(0, Card(), eTreeCardStateType.Leaf);
        Assert.Equal("10001", Shown());
        // Row 1 was added as Minus, already expanded, so opening row 0 brings back row 2 as well
        // and all five rows show.
        tree.Rows[0].GetUIEventObject("btn_tree")!.SendMessageClick();
        Assert.Equal(("11111", "-"), (Shown(), tree.Rows[0].GetLabel("lbl_tree")));
        // Collapsing row 1 hides only its child, row 2. Row 3 has the same depth as row 1 and
        // stays.
        tree.Rows[1].GetUIEventObject("btn_tree")!.SendMessageClick();
        Assert.Equal("11011", Shown());
        tree.Rows[0].GetUIEventObject("btn_tree")!.SendMessageClick();
        Assert.Equal("10001", Shown());
        Assert.Equal((84, 1), (tree.Rows[2].GetUIEventObject("obj_depth")!.Transform.LocalPosition.X, tree.GetParentIndex(2)));

        // One digit for each row in list order, 1 when the row's own object is active.
        string Shown() => string.Concat(tree.Rows.Select(row => row.Object.Active ? 1 : 0));
    }

    [Fact]
    public void A_popup_receives_the_hold_and_drag_events_of_its_buttons()
    {
        Written["Test/PopupProbe"] = """<ui w="400" h="400"><btn key="hold" on="hold" y="100"/><btn key="drag" on="drag"/></ui>""";
        UIManagerTests.Told.Clear();
        var popup = UI.CreateUI("Test/PopupProbe", parent: null, className: null, init: true)!;
        popup.Show();
        var place = CenterOf(popup.GetUIEventObject("hold")!.Object);
        Input.FeedTouch(Touch.LeftButton, place, down: true);
        // A hold of 1.2 seconds is long enough for the Hold event to repeat once, and the release
        // still ends in a Click.
        Seconds(1.2f);
        Input.FeedTouch(Touch.LeftButton, place, down: false);
        Frames(2);
        Assert.Equal(["hold Pressed", "hold Hold", "hold Hold", "hold Release", "hold Click"], UIManagerTests.Told);
        UIManagerTests.Told.Clear();
        // Three short presses add up to 0.9 seconds of contact. Hold must not appear, which shows
        // that the time is not carried over from one press to the next.
        for (var click = 0; click < 3; click++)
        {
            Input.FeedTouch(Touch.LeftButton, place, down: true);
            Seconds(0.3f);
            Input.FeedTouch(Touch.LeftButton, place, down: false);
            Frames(2);
        }
        Assert.DoesNotContain("hold Hold", UIManagerTests.Told);
        UIManagerTests.Told.Clear();
        place = CenterOf(popup.GetUIEventObject("drag")!.Object);
        Input.FeedTouch(Touch.LeftButton, place, down: true);
        // The press needs a frame of its own before the move, so that Pressed is reported first
        // and DragDelta is the full 30 units from the starting place.
        Frames(1);
        Input.FeedTouch(Touch.LeftButton, place + new Vector2(30, 0), down: true);
        Frames(1);
        Assert.Equal(["drag Pressed", "drag Drag"], UIManagerTests.Told);
        Assert.Equal(30, ((UIEventObjectDragable)popup.GetUIEventObject("drag")!).DragDelta.X, 0.01f);
    }

    [Fact]
    public void RadioBtnGroup_keeps_exactly_one_button_selected()
    {
        Written["Test/PopupProbe"] = """<ui w="400" h="400"><obj key="a1"/><obj key="a0"/><obj key="b1"/><obj key="b0"/><obj key="c1"/><obj key="c0"/></ui>""";
        var popup = UI.CreateUI("Test/PopupProbe", parent: null, className: null, init: true)!;
        // Each button is a pair of objects: the "1" object shows while it is not selected, the "0"
        // object while it is.
        var buttons = "abc".Select(c => new UIBase.Btn(popup, c + "1", c + "0")).ToArray();
        var group = new UIBase.RadioBtnGroup(new()
        {
            [10] = new(buttons[0], () => _told.Add("a"), onTakeOff: null),
            [20] = new(buttons[1], () => _told.Add("b"), onTakeOff: null),
            [30] = new(buttons[2], onTakeOn: null, () => _told.Add("not c")),
        });
        // With 20 selected, a and c show their "1" object and b its "0" object, which gives 10 01
        // 10.
        group.TakeOn(20);
        Assert.Equal("100110", Shown());
        // Lookup by index follows the order of the entries, so index 2 gives ID 30, while an index
        // past the end gives -1.
        Assert.True(group.GetDidTakeOnRadioBtnID(out var id) && id == 20 && group.GetRadioBtnIDByIndex(5) == -1 && group.GetRadioBtnIDByIndex(2) == 30);
        group.SetVisibleRadioBtn(30, false);
        // The click selects a (01) and returns b to 10, while hidden c stays 00. The Hold on b1
        // must change nothing, because only a click selects.
        group.OnUIEvent("a1", UIEventType.Click);
        group.OnUIEvent("b1", UIEventType.Hold);
        Assert.Equal("011000", Shown());
        Assert.Equal(["b", "not c", "a"], _told);

        string Shown() => string.Concat(from c in "abc" from end in "10" select popup.GetVisible($"{c}{end}") ? 1 : 0);
    }

    [Fact]
    public void UIRearrangeController_closes_the_gaps_of_hidden_parts()
    {
        var parent = new SceneObject("parent");
        var parts = Enumerable.Range(0, 4).Select(i => new SceneObject("part", parent) { Transform = { LocalPosition = new Vector3(i * 10, 0, 0) } }).ToArray();
        // The controller is added once the parts stand at 0, 10, 20 and 30, the places it has to
        // hand out again.
        parent.AddComponent<UIRearrangeController>();
        parts[1].SetActive(false);
        Frames(1);
        // The hidden part keeps its own 10, while the two after it each move up one place, from 20
        // to 10 and from 30 to 20.
        Assert.Equal([0, 10, 10, 20], parts.Select(part => part.Transform.LocalPosition.X));
        parts[1].SetActive(true);
        Frames(1);
        Assert.Equal([0, 10, 20, 30], parts.Select(part => part.Transform.LocalPosition.X));
    }

    [Theory]
    [InlineData(-1, false)]
    [InlineData(0, true)]
    [InlineData(2, false)]
    public void IsValidRange_accepts_only_indices_within_the_list(int index, bool isValid) => Assert.Equal(isValid, UIUtil.IsValidRange(index, new int[2]));

    [Fact]
    public void Amounts_the_daily_reset_time_and_font_colours_are_converted_correctly()
    {
        // Whole numbers get thousands separators only. Doubles get at most two decimals: 0.5 keeps
        // one, zero has none, yet 0.005 gives "0.00" and not "0".
        Assert.Equal(["0", "1,234,567", "-5", "0.00", "0.5", "0", "1,234.57"], [0.ToStringCurrency(), 1234567.ToStringCurrency(), (-5L).ToStringCurrency(),
            0.005.ToStringCurrency(), 0.5.ToStringCurrency(), 0d.ToStringCurrency(), 1234.567.ToStringCurrency()]);
        // The content day ends at 05:00 server time. One minute before, the end is still today; at
        // 05:00 exactly it is already tomorrow, and that instant no longer counts as in time.
        GameManager.Instance.SetServerLocalTime(new DateTime(2026, 3, 10, 4, 59, 0));
        Assert.Equal(new DateTime(2026, 3, 10, 5, 0, 0), UIUtil.TodayContentsEndTime());
        GameManager.Instance.SetServerLocalTime(new DateTime(2026, 3, 10, 5, 0, 0));
        Assert.Equal(new DateTime(2026, 3, 11, 5, 0, 0), UIUtil.TodayContentsEndTime());
        Assert.False(UIUtil.IsInTime_TodayContents(new DateTime(2026, 3, 10, 5, 0, 0)));
        Assert.Equal(UIAssist.HexToColor("#FBEDE0ff"), UIAssist.ColorTypeToColor(eFontColor.None));
    }

    [Fact]
    public void The_tooltip_of_a_package_lists_its_possible_items()
    {
        // The name is one letter, picked by the ID, repeated to the wanted length, so that the
        // test controls where lines wrap: ID 1 with 18 gives eighteen times "b".
        ItemData Item(int id, int bytes, int category, eItemType type = default, int rank = 0) =>
            new() { itemId = id, itemName = new string((char)('a' + id), bytes), ItemCategory = category, itemType = type, itemRank = (short)rank };
        ItemData[] items = [Item(0, 25, 99), Item(1, 18, 99), Item(2, 10, 99), Item(3, 3, 7, eItemType.costume, 2)];
        var boxes = new LoaderItemGamble
        {
            itemGambleDataSerialized = new() { [7] = [.. items.Select(item => new ItemGambleData { itemId = item.itemId, itemCount = item.itemId == 1 ? 2 : 1 })] },
        };
        // The serialized groups are filled in by hand here, so the step that follows
        // deserialization is called by hand too, before the loader is registered.
        boxes.OnMultiMapDeserialize();
        DataManager.Instance.AddLoader(boxes, 0);
        DataManager.Instance.AddLoader(new LoaderItem { _itemDataDict = items.ToDictionary(item => item.itemId) }, 0);
        DataManager.Instance.InitLoaderInstance();
        GiveTexts([.. items.Select(item => item.itemName!)]);
        var text = "Holds: [ItemGamble:7] [ItemGamble:7]";
        UIUtil.ReplaceBMToolTip(ref text);
        // The costume comes first under its own grade heading, although its ID is the highest. In
        // the second group the first line holds 25 + 3 + 18 + 2 = 48 characters; another " / "
        // with ten letters would make 61, so the third name wraps. Only a count above 1 is
        // written, as "x2".
        var list = $"※ {Localization.Get("UI_ItemGrade_Rank_02")} 등급 - 의상\nddd\n\n※ 기타\n{new string('a', 25)} / {new string('b', 18)}x2\ncccccccccc\n\n";
        Assert.Equal($"Holds: {list} {list}", text);
        // Text without a complete tag for a known group must come back unchanged. That includes
        // "007", although group 7 exists, and 8, which has no group.
        foreach (var odd in (string[])["none", "[ItemGamble:", "[ItemGamble:]", "[ItemGamble:x]", "[ItemGamble:007]", "[ItemGamble:8]"])
        {
            text = odd;
            UIUtil.ReplaceBMToolTip(ref text);
            Assert.Equal(odd, text);
        }
    }
}
