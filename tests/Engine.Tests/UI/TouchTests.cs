/*
 * Feeds touches, pointer moves and wheel turns into the UI and checks which widget receives them
 * and as which events. Helpers inherited from the base class build layers and buttons, press and
 * release at positions measured from the middle of the screen, and let frames or seconds pass.
 * Listener, Region and Opener are components that the tests put on buttons to record events or to
 * swap one button for another. Time matters throughout: clicks close together count as a double
 * click, so tests wait with Seconds where they need separate ones.
 */
using System.Numerics;
using Engine;

namespace EngineTests;

public sealed class TouchTests : UITestBase
{
    /// <summary>
    /// Writes down each event as a word, so that a test can compare a whole sequence, order
    /// included, with one string. Drags keep just their horizontal part, rounded.
    /// </summary>
    sealed class Listener : Component, ITouchable
    {
        public readonly List<string> Heard = [];
        void ITouchable.OnPress(bool pressed) => Heard.Add(pressed ? "press" : "release");
        void ITouchable.OnDrag(Vector2 delta) => Heard.Add($"drag {delta.X:0}");
        void ITouchable.OnDragOut() => Heard.Add("out");
        void ITouchable.OnClick() => Heard.Add("click");
        void ITouchable.OnDoubleClick() => Heard.Add("double");
        void ITouchable.OnLongPress() => Heard.Add("long");
        void ITouchable.OnScroll(float notches) => Heard.Add($"wheel {notches}");
        void ITouchable.OnSelect(bool selected) => Heard.Add(selected ? "selected" : "left");
        /// <summary>
        /// Empties the record, so the next check sees only what has happened since.
        /// </summary>
        public string Take() { var all = string.Join(' ', Heard); Heard.Clear(); return all; }
    }

    /// <summary>
    /// Counts presses, releases, drags and wheel turns alike, which is enough to tell whether a
    /// call arrived.
    /// </summary>
    sealed class Region : Component, IScrollArea
    {
        public int Told;
        void IScrollArea.Press(bool pressed) => Told++;
        void IScrollArea.Drag(Vector2 delta) => Told++;
        void IScrollArea.Scroll(float notches) => Told++;
    }

    [Fact]
    public void The_topmost_area_in_drawing_order_is_hit()
    {
        var windows = Layer("WindowPanel", 2000);
        var popups = Layer("PopupPanel1", 3000);
        var first = AddButton(windows.Object, "first", width: 400, height: 400, depth: 5);
        var second = AddButton(windows.Object, "second", width: 300, height: 300, depth: 1);
        // Within a layer the window shown last is on top, whatever depths its widgets have.
        Assert.Equal("second", HitAt(0, 0));
        // Showing a window again makes it the one shown last, which lifts it above "second".
        first.Object.SetActive(false);
        first.Object.SetActive(true);
        Assert.Equal("first", HitAt(0, 0));
        var low = AddButton(first.Object, "low", depth: 6);
        var high = AddButton(first.Object, "high", depth: 7);
        Assert.Equal("high", HitAt(0, 0));
        // Depth 2 is less than the 6 of "low" and also less than the 5 of the window "first"
        // itself, so "high" sinks behind its own parent, as the full list below shows.
        high.Depth = 2;
        Assert.Equal("low", HitAt(0, 0));
        // A panel inside a window lies over the window's widgets, and under the next window.
        var nested = new SceneObject("list", first.Object).AddComponent<Panel>();
        nested.Depth = 1;
        AddButton(nested.Object, "row", depth: 0);
        Assert.Equal("row", HitAt(0, 0));
        var popup = AddButton(popups.Object, "popup");
        Assert.Equal("popup", HitAt(0, 0));
        var all = new List<SceneObject>();
        UIEvents.HitsAt(Pixel(0, 0), all);
        // Topmost first: the popup layer at 3000, then "first" with its nested panel and children,
        // then "second", which was shown earlier.
        Assert.Equal(["popup", "row", "low", "first", "high", "second"], all.Select(o => o.Name));
        // Without its touch area the popup is still active, but touches pass through to what lies
        // below.
        popup.GetComponent<TouchArea>()!.Enabled = false;
        Assert.Equal("row", HitAt(0, 0));
        second.Object.SetActive(false);
        second.Object.SetActive(true);
        Assert.Equal("second", HitAt(0, 0));
    }

    [Fact]
    public void A_disabled_button_does_nothing()
    {
        var clicks = 0;
        var button = AddButton(Layer("WindowPanel", 2000).Object, "button").Object.AddComponent<Button>();
        button.Clicked.Add(() => clicks++);
        Click(0, 0);
        button.IsEnabled = false;
        Click(0, 0);
        // The click before the button was disabled counts, the one after it does not.
        Assert.Equal(1, clicks);
    }

    [Fact]
    public void Transparent_off_screen_and_clipped_widgets_receive_no_touches()
    {
        var layer = Layer("WindowPanel", 2000);
        AddButton(layer.Object, "back", width: 1000, height: 1000);
        var window = AddButton(layer.Object, "window", width: 500, height: 500);
        // Even an almost invisible widget is hit. Only an alpha of 0 lets touches through to
        // "back".
        window.Alpha = 0.01f;
        Assert.Equal("window", HitAt(0, 0));
        window.Alpha = 0;
        Assert.Equal("back", HitAt(0, 0));
        window.Alpha = 1;
        // Moves the window off the screen: the world's origin is outside of the camera's view.
        window.Transform.Position = Vector3.Zero;
        Assert.Equal("back", HitAt(0, 0));
        window.Transform.LocalPosition = Vector3.Zero;
        var list = new SceneObject("list", window.Object).AddComponent<Panel>();
        list.Clips = true;
        list.ClipSize = new Vector2(100, 100);
        AddButton(list.Object, "card", width: 400, height: 400);
        // The clip area is 100 wide around the middle, so it ends at 50: x = 40 hits the card,
        // while x = 80 hits the window behind, although the card itself reaches to 200.
        Assert.Equal(("card", "window"), (HitAt(40, 0), HitAt(80, 0)));
    }

    [Fact]
    public void Touches_become_clicks_drags_and_long_presses()
    {
        var layer = Layer("WindowPanel", 2000);
        var heard = AddButton(layer.Object, "a").Object.AddComponent<Listener>();
        Click(0, 0);
        Assert.Equal("selected press release click", heard.Take());
        Click(0, 0);
        // The second click follows at once, so "double" comes in addition to its "click". The
        // button is already selected and does not hear that again.
        Assert.Equal("press release click double", heard.Take());
        Press(0, 0);
        MoveTo(3, 0);
        MoveTo(30, 0);
        MoveTo(90, 0);
        Release(90, 0);
        // The move to 3 is too short to start a drag and is not made up for later: the first drag
        // is 30 - 3 = 27. The move to 90 leaves the button, so "out" comes before the drag of 60,
        // and the release makes no click.
        Assert.Equal("press drag 27 out drag 60 release", heard.Take());
        // Keeps the next press from counting as part of a double click with the earlier ones.
        Seconds(1);
        Press(0, 0);
        Seconds(0.6f);
        Release(0, 0);
        // Holding for 0.6 seconds adds a long press but does not take the click away.
        Assert.Equal("press long release click", heard.Take());
        Input.FeedPointer(Pixel(0, 0));
        Input.FeedWheel(2);
        Frames(1);
        // A click beside the button takes the selection from it, which gives "left".
        Click(500, 0);
        Assert.Equal("wheel 2 left", heard.Take());
        Assert.Null(UIEvents.CurrentTouch);
    }

    /// <summary>
    /// The new button may differ from the clicked one in name, in list, or in neither, and in the
    /// last case it covers an opener that stays visible.
    /// </summary>
    [Theory]
    [InlineData("list", "enter", 1)]
    [InlineData("next list", "view", 1)]
    [InlineData("list", "view", 1)]
    [InlineData("question", "no", 1, true)]
    public void A_double_click_does_not_press_a_button_that_appears_after_the_first_click(string list, string name, int clicks, bool isCovered = false)
    {
        var layer = Layer("WindowPanel", 2000);
        var open = AddButton(new SceneObject("list", layer.Object), "view").Object;
        var heard = AddButton(new SceneObject(list, layer.Object), name).Object.AddComponent<Listener>();
        heard.Object.SetActive(false);
        var opener = open.AddComponent<Opener>();
        opener.Opened = heard.Object;
        opener.Stays = isCovered;
        // The first click opens the new button, the second arrives at once and must be swallowed,
        // and the third, half a second later, is meant for it. One click is therefore heard.
        Click(0, 0);
        Click(0, 0);
        Seconds(0.5f);
        Click(0, 0);
        Assert.Equal(clicks, heard.Heard.Count(static word => word == "click"));
    }

    [Fact]
    public void Two_adjacent_buttons_can_be_clicked_in_quick_succession()
    {
        var layer = Layer("WindowPanel", 2000);
        AddButton(layer.Object, "one");
        var heard = AddButton(layer.Object, "two", x: 102).Object.AddComponent<Listener>();
        // The clicks are only 10 apart and follow each other at once, much like a double click.
        // The second must still count, because its button was there all along.
        Click(46, 0);
        Click(56, 0);
        Assert.Contains("click", heard.Heard);
    }

    /// <summary>Activates <see cref="Opened"/> when clicked, and deactivates itself unless <see cref="Stays"/>.</summary>
    sealed class Opener : Component, ITouchable
    {
        /// <summary>
        /// Must be set before the first click, as OnClick uses it unchecked.
        /// </summary>
        public SceneObject Opened = null!;
        public bool Stays;
        void ITouchable.OnClick()
        {
            Object.SetActive(Stays);
            Opened.SetActive(true);
        }
    }

    [Fact]
    public void A_selected_toggle_switches_off_the_others_of_its_group()
    {
        var layer = Layer("WindowPanel", 2000);
        var told = new List<string>();
        var tabs = new Toggle[3];
        for (var i = 0; i < 3; i++)
        {
            tabs[i] = AddButton(layer.Object, $"tab{i}", i * 120).Object.AddComponent<Toggle>();
            tabs[i].Group = 4;
            tabs[i].Changed.Add(() => told.Add($"{Toggle.Current!.Name}={Toggle.Current.Value}"));
        }
        // Switches the first tab on without telling anyone, so "tab0=True" is missing from the
        // record below.
        tabs[0].Set(true, false);
        Click(120, 0);
        Click(120, 0);
        // The old tab is switched off before the new one reports itself. The second click changes
        // nothing, since a group normally keeps one toggle on.
        Assert.Equal(["tab0=False", "tab1=True"], told);
        // Current is set just while a Changed handler runs, so handlers must read it there and not
        // later.
        Assert.Null(Toggle.Current);
        Assert.Same(tabs[1], Toggle.ActiveOf(4));
        // Now a click on the selected tab may switch it off and leave the group empty.
        tabs[1].MayAllBeOff = true;
        Seconds(1);
        Click(120, 0);
        Assert.True(Toggle.ActiveOf(4) == null);
    }

    /// <summary>
    /// In the third case the choice goes to tab 2 and back to tab 0, which was on before hiding, so
    /// the order of the choices must decide and not merely which tab was changed.
    /// </summary>
    [Theory]
    [InlineData(0, 2)]
    [InlineData(2, 0)]
    [InlineData(0, 2, 0)]
    public void A_toggle_group_shows_the_last_choice_made_while_it_was_hidden(int before, params int[] choices)
    {
        var layer = Layer("WindowPanel", 2000);
        var tabs = Enumerable.Range(0, 3).Select(i => AddButton(layer.Object, $"tab{i}", i * 120).Object.AddComponent<Toggle>()).ToArray();
        foreach (var tab in tabs)
            tab.Group = 4;
        tabs[before].Value = true;
        layer.Object.SetActive(false);
        foreach (var chosen in choices)
            tabs[chosen].Value = true;
        layer.Object.SetActive(true);
        // Comparing with a list of one also proves that the other tabs are off.
        Assert.Equal([tabs[choices[^1]]], tabs.Where(static tab => tab.Value));
    }

    [Fact]
    public void A_double_click_on_the_world_does_not_press_a_button_that_has_opened_there()
    {
        var layer = Layer("WindowPanel", 2000);
        Click(0, 0);
        // As long as no button has opened at this place, a quick second click belongs to the world
        // and is no stray.
        Assert.False(UIEvents.IsStrayDoubleClick(Pixel(0, 0)), "The world is clicked again");
        var heard = AddButton(layer.Object, "buy").Object.AddComponent<Listener>();
        Seconds(0.25f);
        Click(0, 0);
        // A quarter of a second after the first click the new button still ignores a press. After
        // another quarter it accepts one.
        Assert.Equal("", heard.Take());
        Seconds(0.25f);
        Click(0, 0);
        Assert.Equal("selected press release click", heard.Take());
    }

    /// <param name="stop">length in seconds of the second frame after the double click</param>
    [Theory]
    [InlineData(0.2f)]
    [InlineData(1.2f)]
    public void Long_frames_keep_double_clicks_and_cause_no_long_press(float stop)
    {
        var heard = AddButton(Layer("WindowPanel", 2000).Object, "a").Object.AddComponent<Listener>();
        Frames(3);
        // Both clicks wait in the queue before the first frame. A frame of 1.2 seconds is longer
        // than a long press takes, yet no "long" may appear, because the button was already
        // released.
        ClickTwice(0.2f, stop);
        Assert.Equal("selected press release click press release click double", heard.Take());
    }

    [Fact]
    public void A_button_that_opens_in_a_long_frame_ignores_earlier_presses()
    {
        var layer = Layer("WindowPanel", 2000);
        var open = AddButton(layer.Object, "view").Object.AddComponent<Opener>();
        var heard = AddButton(layer.Object, "buy").Object.AddComponent<Listener>();
        heard.Object.SetActive(false);
        open.Opened = heard.Object;
        // The first click opens "buy" and the second is already queued, so it must not reach the
        // new button, however long the frames are.
        ClickTwice(0.2f, 0.2f, 1.2f);
        Assert.Equal("", heard.Take());

        UIEvents.BlockInput(heard.Object, isUnasked: true);
        // One long frame must not use up the block, even though 1.2 seconds pass in it: the player
        // has hardly seen the button yet.
        Frames(1, 1.2f);
        ClickTwice(0.2f);
        Assert.Equal("", heard.Take());
        // After more frames of ordinary length the block has ended and a click gets through.
        Seconds(0.8f, 0.2f);
        Click(0, 0);
        Assert.Contains("click", heard.Take());
    }

    /// <summary>Double-clicks before the next frame, then runs five frames. <paramref name="frames"/> are their lengths in seconds, 0.2 where missing.</summary>
    void ClickTwice(params float[] frames)
    {
        // Even steps press and odd steps release, which makes two full clicks without a frame
        // between them.
        for (var i = 0; i < 4; i++)
            Input.FeedTouch(Touch.LeftButton, Pixel(0, 0), i % 2 == 0);
        for (var i = 0; i < 5; i++)
            Frames(1, i < frames.Length ? frames[i] : 0.2f);
    }

    [Fact]
    public void A_scroll_area_destroyed_during_a_press_gets_no_more_events()
    {
        var region = AddButton(Layer("WindowPanel", 2000).Object, "map").Object.AddComponent<Region>();
        Press(0, 0);
        EngineObject.DestroyNow(region.Object);
        MoveTo(40, 0);
        Release(40, 0);
        // Only the press was told. The drag and the release come after the object is gone and must
        // not be passed on to it.
        Assert.Equal(1, region.Told);
    }

    [Fact]
    public void A_button_is_released_by_the_next_press_if_its_own_release_was_missed()
    {
        var layer = Layer("WindowPanel", 2000);
        var heard = AddButton(layer.Object, "list").Object.AddComponent<Listener>();
        var region = heard.Object.AddComponent<Region>();
        var camera = UICamera.Current!;
        Press(0, 0);
        // Without a camera, the UI does not notice the release.
        camera.Enabled = false;
        Release(0, 0);
        Frames(1);
        camera.Enabled = true;
        // So far neither component knows of the release.
        Assert.Equal(("selected press", 1), (heard.Take(), region.Told));
        Press(500, 0);
        // The new press lands beside the button, so the overdue release comes first and then the
        // loss of the selection. There is no click, as nobody let go over the button knowingly.
        Assert.Equal(("release left", 2), (heard.Take(), region.Told));
    }

    [Fact]
    public void Sliders_follow_the_touch_in_their_steps()
    {
        var layer = Layer("WindowPanel", 2000);
        var slider = AddButton(layer.Object, "slider", width: 200, height: 20).Object.AddComponent<Slider>();
        var changes = 0;
        var ends = 0;
        slider.Steps = 5;
        slider.Changed.Add(() => changes++);
        slider.DragFinished = () => ends++;
        // The slider spans -100 to 100, so -50 is a quarter of the way. Five steps allow 0, 0.25,
        // 0.5, 0.75 and 1.
        Press(-50, 0);
        MoveTo(-40, 0);
        // At -40 the share is 0.3, which rounds back to 0.25 and therefore raises no second
        // change.
        Assert.Equal((0.25f, 1), (slider.Value, changes));
        MoveTo(400, 0);
        Release(400, 0);
        // Beyond the end the value stops at 1, and the release reports the end of the drag once.
        Assert.Equal((1f, 2, 1), (slider.Value, changes, ends));
        // With false the value changes silently, so the count stays at 2.
        slider.Set(0.5f, false);
        Assert.Equal((0.5f, 2), (slider.Value, changes));
        // A slider is also found when a progress bar is asked for.
        Assert.Same(slider, layer.GetInChildren<ProgressBar>());
    }
}
