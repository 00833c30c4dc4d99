/*
 * Scrolls a list of 20 rows by drag, wheel, scroll bar and code, and checks where it comes to
 * rest. The constructor connects a clipping panel, a ScrollView, a ScrollBar and a Grid, then
 * resets the view so that each test starts at the top. The rows are 2000 units tall in a region of
 * 400, so the panel's Y, read through the Y property, runs from 0 at the top to 1600 at the
 * bottom. Input calls move the content, and Seconds lets momentum and springs play out.
 */
using System.Numerics;
using Engine;

namespace EngineTests;

public sealed class ScrollTests : UITestBase
{
    readonly ScrollView _view;
    readonly Panel _panel;
    readonly Grid _grid;
    readonly ScrollBar _bar;

    public ScrollTests()
    {
        var layer = Layer("WindowPanel", 2000);
        _panel = new SceneObject("list", layer.Object).AddComponent<Panel>();
        _panel.Clips = true;
        _panel.ClipSize = new Vector2(300, 400);
        _panel.ClipSoftness = Vector2.Zero;
        _bar = AddButton(layer.Object, "bar", 200, 0, 20, 400).Object.AddComponent<ScrollBar>();
        _bar.Direction = FillDirection.Down;
        _bar.Foreground = Add<Sprite>(_bar.Object, "thumb", width: 20);
        _view = _panel.Object.AddComponent<ScrollView>();
        _view.VerticalScrollBar = _bar;
        _grid = new SceneObject("grid", _panel.Object).AddComponent<Grid>();
        _grid.MaxPerLine = 1;
        _grid.CellHeight = 100;
        // Half the region is 200 and half a row is 50, so a first row centred at 150 touches the
        // top edge.
        _grid.Transform.LocalPosition = new Vector3(0, 150, 0);
        for (var i = 0; i < 20; i++)
            AddButton(_grid.Object, $"{i}", width: 300);
        _grid.Reposition();
        // Has to follow Reposition, as the bounds of the content depend on where the rows are.
        _view.ResetPosition();
        Frames(1);
    }

    float Y => _panel.Transform.LocalPosition.Y;

    [Fact]
    public void Dragging_scrolls_the_content_within_its_fixed_region()
    {
        Assert.Equal(("0", 0f), (HitAt(0, 150), Y));
        Press(0, 0);
        MoveTo(0, 50);
        MoveTo(0, 100);
        // The panel moves up by 100 and its clip offset moves down by as much, so the visible
        // region stays in place on the screen.
        Assert.Equal((100f, -100f), (Y, _panel.ClipOffset.Y));
        // Row 0 is now centred at 250, above the region's edge at 200, so it can't be hit there.
        Assert.Equal(("1", "none"), (HitAt(0, 150), HitAt(0, 250)));
        Release(0, 100);
        Seconds(3);
        // Momentum scrolls the content on, equally far at every frame rate, and stops within the bounds.
        Assert.InRange(Y, 150, 1600);
        _view.SetDragAmount(0, 1, updateScrollbars: true);
        Assert.Equal((1600f, 1f), (Y, _bar.Value));
    }

    [Fact]
    public void Scrolled_content_pulled_too_far_springs_back()
    {
        Press(0, 0);
        MoveTo(0, -60);
        MoveTo(0, -150);
        Assert.True(Y < 0);
        Release(0, -150);
        Seconds(2);
        Assert.Equal(0, Y, 0.6f);
        // Without an effect the content stops at its bound during the drag itself, so this is
        // checked before any release.
        _view.DragEffect = DragEffect.None;
        Press(0, 0);
        MoveTo(0, -150);
        Assert.Equal(0, Y, 0.6f);
    }

    [Fact]
    public void A_click_does_not_interrupt_scrolling_content_that_springs_back()
    {
        Press(0, 0);
        MoveTo(0, -60);
        MoveTo(0, -150);
        Release(0, -150);
        // Two frames leave the spring under way when the click comes.
        Frames(2);
        Click();
        Assert.Equal(0, Y, 0.6f);

        _grid.Object.AddComponent<CenterOnChild>().CenterOn(_grid.ChildAt(5));
        Frames(2);
        Click();
        // Row 5 is centred 500 below the first, at 150 - 500 = -350, so the panel has to rise by
        // 350 to bring it to the middle.
        Assert.Equal(350, Y);

        // Holds the press for five frames without moving, long enough for a press that stops the
        // spring to show, then waits for the rest of the movement.
        void Click()
        {
            Press(0, 0);
            Frames(5);
            Release(0, 0);
            Seconds(3);
        }
    }

    [Fact]
    public void A_scroll_bar_and_its_content_follow_each_other()
    {
        // The thumb shows the visible share, 400 / 2000 = 0.2. A value of 0.1 then means 0.1 ×
        // 1600 = 160 units.
        Assert.Equal(0.2f, _bar.BarSize, 2);
        _bar.Value = 0.1f;
        Assert.Equal(160, Y, 0.5f);
        _bar.Value = 0;
        Assert.Equal(0, Y, 0.5f);
        Input.FeedPointer(Pixel(0, 0));
        Input.FeedWheel(-1);
        Seconds(2);
        Assert.InRange(Y, 100, 200);
        Assert.Equal(Y / 1600, _bar.Value, 2);
        for (var i = 2; i < 20; i++)
            _grid.ChildAt(i)!.Object.SetActive(false);
        _view.ResetPosition();
        Press(0, 150);
        MoveTo(0, 0);
        // Two rows of 100 fit into the region of 400, so even a long drag moves nothing and the
        // thumb fills the bar.
        Assert.Equal((0f, 1f), (Y, _bar.BarSize));
    }

    [Fact]
    public void CenterOnChild_scrolls_a_child_to_the_middle()
    {
        var center = _grid.Object.AddComponent<CenterOnChild>();
        var told = new List<string>();
        center.Centered = o => told.Add(o.Name);
        center.CenterOn(_grid.ChildAt(5));
        Seconds(2);
        Assert.Equal(("5", "5", 350f), (HitAt(0, 0), told[^1], Y));
        Press(0, 0);
        MoveTo(0, 20);
        // Row 5 is now at most 30 from the middle, less than half a row, so it is still the
        // nearest and the view returns to it.
        MoveTo(0, 30);
        Seconds(0.5f);
        Release(0, 30);
        Seconds(2);
        Assert.Equal(("5", 350f), (HitAt(0, 0), Y));
    }

    [Theory]
    [InlineData(1f / 30)]
    [InlineData(1f / 144)]
    public void A_spring_covers_the_same_distance_at_every_frame_rate(float frame)
    {
        var speed = new Vector2(10, 0);
        var way = 0f;
        for (var time = 0f; time < 1; time += frame)
            way += Spring.Dampen(ref speed, 5, frame).X;
        Assert.Equal(10f / 5 * 60, way, 1f);
    }
}
