/*
 * Tests a scrolling list that shows many entries with few cards, by moving cards that leave the
 * view to the other end and binding them to new entries. Each test calls Make, which builds the
 * window, grid and cards and stores the grid and its scroll view in _grid and _view. The test then
 * scrolls, jumps, drags or resizes the panel, and compares the active cards through Shown or their
 * recorded bindings. Cells measure 100 and the panel 450, so the expected positions follow from
 * simple arithmetic.
 */
using System.Numerics;
using Engine;
using VYRClient;

namespace ClientTests;

public sealed class ReuseGridTests : UIGame
{
    UIReuseGrid _grid = null!;
    UIReuseScrollView _view = null!;

    /// <summary>Creates a list with cells of 100 x 100 in a panel of 450 x 450.</summary>
    void Make(int count, int columns = 1, string movement = "Vertical", Action<UIReuseGrid>? set = null)
    {
        Written["Test/WindowProbe"] = $"""
            <ui w="450" h="450"><reuse key="scroll" fill="1" grid="grid" cell="100" line="100" columns="{columns}" movement="{movement}"/></ui>
            """;
        Written["Test/CardProbe"] = """<card w="100" h="100" Pivot="Top"/>""";
        var window = UI.CreateUI("Test/WindowProbe", parent: null, className: null, init: true)!;
        window.Show();
        _grid = window.GetUIEventObject<UIReuseGrid>("grid")!;
        _view = window.GetInChildren<UIReuseScrollView>()!;
        // Removes the soft edge of the panel, so that the expected numbers can count on the plain
        // size of 450.
        _view.panel!.ClipSoftness = Vector2.Zero;
        _grid.GetDataCount = () => count;
        // Options must be set before GridInit. The number of cards to add, MaxCellList, is read
        // only after it.
        set?.Invoke(_grid);
        _grid.GridInit();
        for (var i = 0; i < _grid.MaxCellList; i++)
            _grid.AddCard(UI.CreateUI<CardProbe>("Test/CardProbe")!);
        _grid.UpdateAllCellData();
    }

    /// <summary>
    /// Takes an absolute offset, although MoveRelative wants a difference: from 250, a call with
    /// 310 moves by 60. Nothing here limits the offset, so a test can also push the list past its
    /// top. The frame afterwards lets the grid rearrange its cards.
    /// </summary>
    void ScrollTo(float offset)
    {
        _view.MoveRelative(new Vector3(0, offset - _view.Transform.LocalPosition.Y, 0));
        Frames(1);
    }

    /// <summary>
    /// Lists active cards as "index:x,y", for example "2:0,-200". Sorting by index is needed
    /// because reused cards do not stay in the order of their entries.
    /// </summary>
    string Shown() => string.Join(' ', _grid.CellListData!.Cast<CardProbe>().Where(card => card.Object.Active)
        .OrderBy(card => card.DataIndex).Select(card => $"{card.DataIndex}:{card.Transform.LocalPosition.X:0},{card.Transform.LocalPosition.Y:0}"));

    [Fact]
    public void A_long_list_reuses_few_cards_and_binds_only_those_that_wrap()
    {
        Make(100);
        // A height of 450 over cells of 100 needs 4.5 rows, rounded up to 5.
        Assert.Equal(5, _grid.MaxPerLine);
        Assert.Equal("0:0,0 1:0,-100 2:0,-200 3:0,-300 4:0,-400", Shown());
        ScrollTo(250);
        Assert.Equal("2:0,-200 3:0,-300 4:0,-400 5:0,-500 6:0,-600", Shown());
        foreach (CardProbe? card in _grid.CellListData!)
            card!.Bound.Clear();
        // The view now spans 310 to 760, which is rows 3 to 7. Only the card of row 2 has left it,
        // so that card alone is bound again, to 7.
        ScrollTo(310);
        Assert.Equal("3:0,-300 4:0,-400 5:0,-500 6:0,-600 7:0,-700", Shown());
        Assert.Equal([7], _grid.CellListData!.Cast<CardProbe>().SelectMany(card => card.Bound));
    }

    [Fact]
    public void A_notch_of_the_wheel_scrolls_a_long_list_by_about_a_row()
    {
        Make(100);
        ((IScrollArea)_view).Scroll(-1);
        Frames(120);
        // One notch must end between one and two rows down, once the movement has had 120 frames
        // to settle.
        Assert.InRange(_view.Transform.LocalPosition.Y, 100, 200);
    }

    [Theory]
    [InlineData(false, 9600, 9550)]
    [InlineData(true, 9700, 9550)]
    public void A_jump_near_the_end_shows_the_last_entries(bool pullsTop, float asked, float shown)
    {
        Make(100, set: grid => grid.isPullTopWhenVerticalCellList = pullsTop);
        Assert.True(asked > shown);
        // Entry 97 starts at 9700, but 100 rows are 10,000 high and the panel shows 450, so the
        // list can scroll no further than 9550. Both settings of isPullTopWhenVerticalCellList
        // must stop there.
        _grid.SetPosition(97);
        Assert.Equal(shown, _view.Transform.LocalPosition.Y, 0.5f);
        Assert.Equal(99, _grid.CellListData!.Max(card => card!.DataIndex));
        _grid.SetPosition(10);
        Assert.Equal(1000, _view.Transform.LocalPosition.Y);
    }

    [Fact]
    public void A_list_that_cannot_create_cards_keeps_its_cards_when_the_panel_grows()
    {
        Make(100);
        // A panel of 950 would hold 10 rows, but without MakeCard the grid has to keep working
        // with its 5 cards.
        _view.panel!.ClipSize = new Vector2(450, 950);
        _grid.UpdateAllCellData();
        Assert.Equal(5, _grid.MaxPerLine);
        ScrollTo(250);
        Assert.Equal("2:0,-200 3:0,-300 4:0,-400 5:0,-500 6:0,-600", Shown());
    }

    [Fact]
    public void A_list_that_can_create_cards_adds_some_when_the_panel_grows()
    {
        Make(100, set: static grid => grid.MakeCard = static () => UI.CreateUI<CardProbe>("Test/CardProbe"));
        ScrollTo(250);
        _view.panel!.ClipSize = new Vector2(450, 750);
        Frames(1);
        // From 250, a height of 750 reaches 1000 and thus shows rows 2 to 9, which takes 8 cards.
        // The height of 250 below reaches 500, so only rows 2 to 4 stay active.
        Assert.Equal("2:0,-200 3:0,-300 4:0,-400 5:0,-500 6:0,-600 7:0,-700 8:0,-800 9:0,-900", Shown());
        _view.panel!.ClipSize = new Vector2(450, 250);
        Frames(1);
        Assert.Equal("2:0,-200 3:0,-300 4:0,-400", Shown());
    }

    [Fact]
    public void A_list_with_several_columns_fills_row_by_row()
    {
        Make(22, 4);
        // 5 rows of 4 columns. The 22 entries fill 6 rows, and entry 21 lies in row 21 / 4 = 5 and
        // column 21 % 4 = 1, hence at 100,-500.
        Assert.Equal(20, _grid.MaxCellList);
        Assert.StartsWith("0:0,0 1:100,0 2:200,0 3:300,0 4:0,-100", Shown(), StringComparison.Ordinal);
        ScrollTo(150);
        Assert.EndsWith("20:0,-500 21:100,-500", Shown(), StringComparison.Ordinal);
    }

    [Theory]
    [InlineData(1, "Vertical")]
    [InlineData(4, "Vertical")]
    [InlineData(1, "Horizontal")]
    public void A_list_refreshed_at_its_end_binds_each_card_while_it_scrolls_back(int columns, string movement)
    {
        Make(35, columns, movement);
        _grid.SetPosition();
        // Forgets earlier bindings, so that the checks below see only what the refresh and the
        // scrolling bind.
        foreach (CardProbe? card in _grid.CellListData!)
            card!.Bound.Clear();
        _grid.UpdateAllCellData();
        Assert.Contains(_grid.CellListData, card => card!.DataIndex == 34);
        // Steps of 30 are smaller than a cell, so no line is skipped. A vertical list returns to
        // its start with falling Y, a horizontal one with rising X.
        var way = movement == "Vertical" ? new Vector3(0, -30, 0) : new Vector3(30, 0, 0);
        for (var place = _view.Transform.LocalPosition; place.Y > 30 || place.X < -30; place = _view.Transform.LocalPosition)
        {
            _view.MoveRelative(way);
            Frames(1);
            Assert.All(_grid.CellListData!.Cast<CardProbe>().Where(card => card.Object.Active), card =>
            {
                var line = card.DataIndex / columns;
                var column = card.DataIndex % columns;
                var at = movement == "Vertical" ? new Vector3(column * 100, -line * 100, 0) : new Vector3(line * 100, 0, 0);
                Assert.Equal((at, card.DataIndex), (card.Transform.LocalPosition, card.Bound.LastOrDefault(-1)));
            });
        }
    }

    [Fact]
    public void A_short_list_stays_at_its_top_and_a_horizontal_list_has_a_spare_card()
    {
        Make(3);
        _grid.SetPosition(0);
        Assert.Equal((0, "0:0,0 1:0,-100 2:0,-200"), (MathF.Round(_view.Transform.LocalPosition.Y), Shown()));
        Make(30, movement: "Horizontal");
        // One more than the 5 of a vertical list of the same size. Valid cells are therefore 0 to
        // 5, and GetCell returns null on either side.
        Assert.Equal(6, _grid.MaxPerLine);
        Assert.Null(_grid.GetCell(-1));
        Assert.Null(_grid.GetCell(6));
    }

    [Fact]
    public void A_drag_scrolls_with_momentum_and_springs_back_at_the_end()
    {
        Make(100);
        var center = new Vector2(Screen.Width, Screen.Height) / 2;
        // Moves the finger up by 20 in each frame, 180 in all, and then releases it at the same
        // point, so that further movement comes from momentum alone.
        for (var i = 0; i < 10; i++)
        {
            Input.FeedTouch(Touch.LeftButton, center + new Vector2(0, i * 20), down: true);
            Frames(1);
        }
        Input.FeedTouch(Touch.LeftButton, center + new Vector2(0, 180), down: false);
        Frames(1);
        var released = _view.Transform.LocalPosition.Y;
        Assert.InRange(released, 100, 200);
        Seconds(2);
        Assert.True(_view.Transform.LocalPosition.Y > released + 20);
        // Pulls the list beyond its top. Even with momentum and a short touch in between, it must
        // come to rest at 0.
        ScrollTo(-120);
        var limits = 0;
        _view.onDragTopLimit = () => limits++;
        _view.currentMomentum = new Vector3(0, -0.5f, 0);
        Frames(2);
        Input.FeedTouch(Touch.LeftButton, center, down: true);
        Frames(2);
        Input.FeedTouch(Touch.LeftButton, center, down: false);
        Seconds(2);
        Assert.Equal(0, _view.Transform.LocalPosition.Y, 1f);
    }
}
