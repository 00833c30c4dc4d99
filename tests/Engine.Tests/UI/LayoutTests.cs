/*
 * Checks where anchors, grids, tables and tweens put their widgets. Places turns the local
 * positions of a container's active children into one string, so a whole layout is compared at
 * once. Grids and tables are arranged by calling Reposition after their children or settings
 * change, and tweens move as Seconds advances the time. Positions count from the middle, with Y
 * growing upwards, so later rows have lower Y values.
 */
using System.Numerics;
using Engine;

namespace EngineTests;

public sealed class LayoutTests : UITestBase
{
    static string Places(LayoutContainer container) =>
        string.Join(' ', container.Transform.Children.Where(c => c.Object.Active).Select(c => $"{c.LocalPosition.X:0.#},{c.LocalPosition.Y:0.#}"));

    [Theory]
    [InlineData(1920, 1080, 1920)]
    [InlineData(1280, 720, 1920)]
    [InlineData(1440, 1080, 1440)]
    [InlineData(2560, 1080, 2560)]
    public void Anchored_widgets_move_only_when_the_screen_size_changes(int width, int height, float units)
    {
        var layer = Layer("WindowPanel", 2000);
        var window = Add<Widget>(layer.Object, "window");
        window.AnchorTo(layer.Object);
        var corner = Add<Widget>(window.Object, "corner", width: 200, height: 80);
        corner.RightAnchor.Set(window.Transform, 1, -20);
        corner.TopAnchor.Set(window.Transform, 1, -10);
        corner.UpdateAnchors();
        Screen.TellSize(width, height);
        Assert.Equal((units, 1080f), (window.Width, window.Height));
        // The right edge is 20 inside units / 2 and half the width is 100, hence 120. The top edge
        // is at 540 - 10 = 530, and half the height of 80 below it is 490.
        Assert.Equal(new Vector3(units / 2 - 120, 490, 0), corner.Transform.LocalPosition);
        Assert.Equal((200f, 80f), (corner.Width, corner.Height));
        // An anchored window that code moves stays there until its anchors are updated.
        window.Transform.LocalPosition = new Vector3(50, 0, 0);
        Frames(2);
        Assert.Equal(50, window.Transform.LocalPosition.X);
        window.UpdateAnchors();
        Assert.Equal(0, window.Transform.LocalPosition.X, 3);
        // The screen is shared with other tests, which count on this size.
        Screen.TellSize(1920, 1080);
    }

    [Fact]
    public void A_grid_gives_cells_only_to_active_children()
    {
        var grid = new SceneObject("grid", Root).AddComponent<Grid>();
        grid.CellWidth = 100;
        grid.CellHeight = 50;
        grid.MaxPerLine = 2;
        for (var i = 0; i < 5; i++)
            Add<Widget>(grid.Object, $"{i}");
        grid.ChildAt(1)!.Object.SetActive(false);
        grid.Reposition();
        // Child 1 is off and leaves no gap: the other four fill two lines of two cells.
        Assert.Equal("0,0 100,0 0,-50 100,-50", Places(grid));
        // ChildCount includes the inactive child, and an index past the end gives null.
        Assert.Equal((5, true), (grid.ChildCount, grid.ChildAt(5) == null));
        grid.Order = static (a, b) => string.CompareOrdinal(b.Name, a.Name);
        grid.Pivot = Pivot.Center;
        grid.FillsColumns = true;
        grid.Reposition();
        // Sorting gives 4, 3, 2, 0, which fill the left column from the top and then the right.
        // Places lists them in hierarchy order, so the first entry is child 0 in the last cell,
        // bottom right.
        Assert.Equal("50,-25 50,25 -50,-25 -50,25", Places(grid));
        // Detached children free their cells at once, before they are destroyed.
        while (grid.ChildCount > 0)
        {
            var child = grid.ChildAt(0)!;
            child.SetParent(null);
            EngineObject.Destroy(child.Object);
        }
        Add<Widget>(grid.Object, "new");
        grid.Reposition();
        Assert.Equal("0,0", Places(grid));
    }

    [Fact]
    public void A_table_stacks_children_by_their_size()
    {
        var table = new SceneObject("table", Root).AddComponent<Table>();
        table.Padding = new Vector2(0, 5);
        foreach (var height in new[] { 20, 60, 40 })
            Add<Widget>(table.Object, "row", height: height);
        table.Reposition();
        // Padding applies above and below each row. The first centre is at 5 + 10 = 15, and its
        // row ends at 30. The next is at 30 + 5 + 30 = 65 and ends at 100, and the last is at 100
        // + 5 + 20 = 125.
        Assert.Equal("50,-15 50,-65 50,-125", Places(table));
        Assert.Equal(new Vector2(100, 150), table.Size);
        table.Transform.Children[1].Object.SetActive(false);
        table.Reposition();
        Assert.Equal("50,-15 50,-55", Places(table));
    }

    [Theory]
    [InlineData(TweenStyle.Once, 1.5f, 100, false)]
    [InlineData(TweenStyle.Loop, 1.25f, 25, true)]
    [InlineData(TweenStyle.PingPong, 1.25f, 75, true)]
    public void Tweens_stop_repeat_or_reverse_by_their_style(TweenStyle style, float seconds, float x, bool runs)
    {
        var tween = new SceneObject("moved", Root).AddComponent<TweenPosition>();
        tween.To = new Vector3(100, 0, 0);
        tween.Style = style;
        var finished = 0;
        tween.Finished.Add(() => finished++);
        tween.ResetToBeginning();
        // Steps of 1/16 second are exact in binary, so the times add up without rounding errors.
        Seconds(seconds, 0.0625f);
        Assert.Equal(x, tween.Transform.LocalPosition.X, 1);
        Assert.Equal((runs, runs ? 0 : 1), (tween.Enabled, finished));
        if (runs)
            return;
        tween.PlayReverse();
        Seconds(0.25f, 0.0625f);
        Assert.Equal(75, tween.Transform.LocalPosition.X, 1);
        Seconds(1);
        // The way back ends at exactly 0 and raises Finished a second time.
        Assert.Equal((0f, 2), (tween.Transform.LocalPosition.X, finished));
    }

    [Fact]
    public void A_tween_applies_its_delay_and_curve()
    {
        var widget = Add<Sprite>(Root, "faded");
        var tween = TweenAlpha.Begin(widget.Object, 1, 0);
        tween.Delay = 0.5f;
        tween.Curve = TweenCurve.EaseIn;
        Seconds(0.5f, 0.0625f);
        Assert.Equal(1, widget.Alpha, 2);
        Seconds(0.5f, 0.0625f);
        // Half the time after the delay has passed, but the curve starts slowly: progress is 0.25
        // and not 0.5, so alpha has fallen from 1 to 0.75.
        Assert.Equal(0.75f, widget.Alpha, 2);
    }
}
