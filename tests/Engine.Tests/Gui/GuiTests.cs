/*
 * Drives the immediate-mode GUI with simulated touches and keys. Show wraps a drawing delegate in
 * a Pass component, which the engine calls as it draws; results leave the delegate through
 * captured variables. Drag and the key feeds only queue input, and the frames run afterwards let
 * the controls react.
 */
using System.Numerics;
using Engine;

namespace EngineTests;

public sealed class GuiTests : HeadlessGame
{
    sealed class Pass(Action draw) : Component, IGuiPass
    {
        public void DrawGui() => draw();
    }

    static readonly Rect Place = new(100, 100, 200, 40);

    /// <summary>
    /// xUnit creates a new instance for each test, so the screen has this size before any of them
    /// draws.
    /// </summary>
    public GuiTests() => Screen.TellSize(1920, 1080);

    [Theory]
    [InlineData(150, 150, 1)]
    [InlineData(50, 150, 0)]
    [InlineData(150, 50, 0)]
    public void A_button_fires_once_for_a_press_that_begins_and_ends_on_it(float fromX, float toX, int clicks)
    {
        var fired = 0;
        var seenByGame = false;
        Show(() =>
        {
            fired += Gui.Button(Place, "a") ? 1 : 0;
            seenByGame |= Input.Touches.Count > 0;
        });
        Drag(new(fromX, 120), new(toX, 120));
        // The button covers x 100 to 300. A press that begins at 150 belongs to it and stays
        // hidden from the game even when released at 50; one that begins at 50 reaches the game.
        Assert.Equal((clicks, fromX < Place.X), (fired, seenByGame));
    }

    [Fact]
    public void The_front_button_is_drawn_last_and_takes_the_press()
    {
        var front = 0;
        var back = 0;
        var isModal = false;
        Show(() =>
        {
            // The lower depth is in front. This pass is added first but drawn last, so the first
            // command below is the black fill of the other pass.
            Gui.Depth = -1;
            Gui.Fill(Place, Color.White);
            front += Gui.Button(Place, "front") ? 1 : 0;
        });
        Show(() =>
        {
            Gui.Fill(Place, Color.Black);
            back += Gui.Button(Place, "back") ? 1 : 0;
            if (isModal)
                Gui.ModalWindow(1, new Rect(500, 500, 100, 100), static () => { });
        });
        Assert.Equal(Color.Black, Gui.Commands[0].Color);
        Drag(Place.Center, Place.Center);
        // The window lies away from the buttons but still blocks them, so the second drag leaves
        // the counts at 1 and 0.
        isModal = true;
        Frames(1);
        Drag(Place.Center, Place.Center);
        Assert.Equal((1, 0), (front, back));
    }

    [Fact]
    public void A_focused_text_field_hides_typed_keys_from_the_game()
    {
        var text = "old";
        Show(() => text = Gui.TextField(Place, text));
        Drag(Place.Center, Place.Center);
        Input.FeedKey(Key.W, down: true);
        Input.FeedText("wax");
        Frames(1);
        Assert.False(Input.IsHeld(Key.W));
        // The typed "wax" has replaced "old". Left puts the caret before the x, Backspace removes
        // the a, and Enter ends the focus. W was never released, so the game then sees it as held.
        foreach (var key in (Key[])[Key.Left, Key.Backspace, Key.Enter])
        {
            Input.FeedKey(key, down: true);
            Input.FeedKey(key, down: false);
            Frames(2);
        }
        Assert.Equal(("wx", true), (text, Input.IsHeld(Key.W)));
    }

    [Fact]
    public void Rows_distribute_free_space_and_scroll_views_stop_at_their_content()
    {
        Rect[] cells = [];
        var scroll = new Vector2(0, 5000);
        Show(() =>
        {
            using var area = GuiLayout.Area(new Rect(0, 0, 400, 120));
            using (GuiLayout.Row())
                cells = [GuiLayout.Reserve(50, 20), GuiLayout.Reserve((30, 80), 20), GuiLayout.Reserve(GuiSpan.Fill, 20)];
            using var view = GuiLayout.ScrollView(ref scroll);
            for (var i = 0; i < 10; i++)
                GuiLayout.Label($"<b>row</b> {i}", new GuiStyle(), default, 50);
        });
        Assert.Equal([new(0, 0, 50, 20), new(50, 0, 80, 20), new(130, 0, 270, 20)], cells);
        // The row takes 20 of the 120 units, so the view is 100 high. Ten labels of 50 make 500,
        // and scrolling stops at 500 - 100 = 400, where rows 8 and 9 are visible.
        Assert.Equal(400, scroll.Y);
        Assert.Equal(["row 8", "row 9"], Gui.Texts().Select(static shown => shown.Text));
    }

    void Show(Action draw)
    {
        new SceneObject().AddComponent(new Pass(draw));
        Frames(2);
    }

    /// <summary>
    /// Takes GUI coordinates, whose y runs down, and turns them into touch coordinates, whose y
    /// runs up: 120 becomes 1080 - 120 = 960. Press and release are both fed before the first frame
    /// runs.
    /// </summary>
    void Drag(Vector2 start, Vector2 end)
    {
        Input.FeedTouch(0, start with { Y = Screen.Height - start.Y }, down: true);
        Input.FeedTouch(0, end with { Y = Screen.Height - end.Y }, down: false);
        Frames(3);
    }
}
