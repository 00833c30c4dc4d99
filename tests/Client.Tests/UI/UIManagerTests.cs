/*
 * Drives the window manager with small templates and checks its bookkeeping: ids, the back stack,
 * layers, timers, observers and queues. The constructor empties the shared event list and
 * registers one plain template under six names. A test then creates windows with Make or ShowUI,
 * lets the game advance with Frames, Seconds or Press, and compares the manager's state, the
 * message box or the event list with exact values. A test that needs other content has to
 * overwrite the template before it creates the window.
 */
using System.Numerics;
using Engine;
using VYRClient;

namespace ClientTests;

public sealed class UIManagerTests : UIGame
{
    /// <summary>Events that the test windows have received.</summary>
    internal static readonly List<string> Told = [];

    /// <summary>
    /// Tests press btn_go and read or hide lbl_a, so both keys must stay. The missing-key test also
    /// relies on lbl_a being a label and on lbl_b being absent.
    /// </summary>
    const string Plain = """<ui w="400" h="300" sprite="frame_window"><btn key="btn_go" w="100" h="60"/><label key="lbl_a" at="top"/></ui>""";

    public UIManagerTests()
    {
        // The list is static and outlives a test. Events left in it would break the comparisons
        // with complete lists.
        Told.Clear();
        foreach (var name in (string[])["WindowProbe", "WindowProbe2", "WindowStubborn", "PopupProbe", "PopupProbe3", "ToastProbe"])
            Written["Test/" + name] = Plain;
    }

    /// <summary>
    /// Creates another window on each call, even if one of the same path exists, whereas ShowUI
    /// returns the existing one.
    /// </summary>
    static UIBase Make(string name) => UI.CreateUI("Test/" + name, parent: null, className: null, init: true)!;

    /// <summary>
    /// The first window of a path gets the hash of the path as its id. Further ones get the hash of
    /// a counter's text, here "1" and "2".
    /// </summary>
    [Fact]
    public void ShowUI_creates_a_window_once_and_CreateUI_each_time()
    {
        var id = UI.ShowUI("Test/WindowProbe");
        Assert.Equal("Test/WindowProbe".GetCrcHashCode(), id);
        Assert.Equal(["WindowProbe init", "WindowProbe refresh"], Told);
        Assert.Equal(id, UI.ShowUI("Test/WindowProbe"));
        var first = UIManager.GetUI(id)!;
        Assert.True(first.IsOnlyOne);
        Assert.True(UI.IsShow("Test/WindowProbe"));

        var second = Make("WindowProbe");
        var third = Make("WindowProbe");
        Assert.Equal(("1".GetCrcHashCode(), "2".GetCrcHashCode()), (second.ID, third.ID));
        // IsOnlyOne is no fixed property of a window: the first one loses it as soon as a second
        // window of its path exists.
        Assert.False(first.IsOnlyOne);
        Assert.False(second.IsOnlyOne);
        Assert.Same(first, UI.GetUI("Test/WindowProbe"));
        // The path "3" has the same hash as the counter's next value, so the next duplicate window must skip that id.
        Written["3"] = Plain;
        var other = UI.CreateUI<WindowProbe>("3")!;
        Assert.Equal("4".GetCrcHashCode(), Make("WindowProbe").ID);
        Assert.Same(other, UI.GetUI("3"));

        Assert.True(UI.DeleteUI(id));
        Assert.False(UI.DeleteUI(id));
        Assert.Null(UI.GetUI("Test/WindowProbe"));
        Frames(1);
        // The variable still holds a reference, so Assert.Null would fail here. The overloaded
        // operator is what reports a destroyed object as null, once a frame has passed since the
        // deletion.
        Assert.True(first == null);
        UI.DeleteUIAll();
        Assert.Empty(UI.GetUIList());
        Assert.Null(UI.CreateUI("Test/WindowProbe", parent: null, className: null, init: true));
    }

    [Fact]
    public void The_UI_root_is_created_again_after_its_scene_is_unloaded()
    {
        // The window is shown while this scene is the latest one, so the UI root belongs to it and
        // goes away with it.
        var first = Scenes.Create("first");
        UI.ShowUI("Test/WindowProbe");
        Scenes.Create("second");
        Scenes.UnloadAsync(first);
        Frames(3);
        Assert.Empty(UI.GetUIList());
        // An id of 0 would mean that no window was created, as for a missing template.
        Assert.NotEqual(0, UI.ShowUI("Test/WindowProbe"));
        Assert.True(UI.IsShow("Test/WindowProbe"));
        Assert.True(UI.GetUI("Test/WindowProbe")!.IsOnlyOne);
    }

    /// <summary>
    /// The ratios are 1.78, 1.33 and 1.25. The last screen is even narrower than the tablet one and
    /// still gets the wide template, so the choice is not simply "narrower than some limit".
    /// </summary>
    [Theory]
    [InlineData(1920, 1080, "wide")]
    [InlineData(1440, 1080, "tablet")]
    [InlineData(1280, 1024, "wide")]
    public void Screens_with_a_tablets_aspect_ratio_use_the_tablet_templates(int width, int height, string shown)
    {
        Screen.TellSize(width, height);
        Written["Test/WindowProbe"] = """<ui><label key="a" text="wide"/></ui>""";
        Written["Test/WindowProbe_tablet"] = """<ui><label key="a" text="tablet"/></ui>""";
        Assert.Equal(shown, Make("WindowProbe").GetLabel("a"));
        // This path has no tablet variant, so the plain template has to serve on each of the
        // screens.
        Assert.NotNull(Make("WindowProbe2"));
    }

    [Fact]
    public void Missing_templates_and_keys_are_reported_and_do_no_harm()
    {
        Assert.Equal(0, UI.CreateUI("Test/Nowhere"));
        ExpectError("Test/Nowhere");
        Assert.Equal("Test/NowhereUI 프리팹이 없습니다.", BoxMessage);

        // Asking whether a key exists is harmless. Using a missing key logs an error, locks the
        // window and opens the message box.
        var window = Make("WindowProbe");
        Assert.False(window.HasUiEventObject("lbl_b"));
        Assert.False(window.TryGetUIEventObject<Label>("lbl_b", out _));
        Assert.False(window.IsLock);
        window.SetLabel("lbl_b", "text");
        ExpectError("lbl_b");
        Assert.True(window.IsLock);
        Assert.Equal("WindowProbe UI에 lbl_b키가 등록되지 않았습니다.", BoxMessage);
        // The key exists but belongs to a label, so a request for a sprite gives null.
        Assert.Null(window.GetUIEventObject<Sprite>("lbl_a"));

        // The box that shows the errors now has one itself. It is logged and locks the box, but
        // must not replace the message that the box already shows.
        Box!.GetLabel("nothing");
        ExpectError("nothing");
        Assert.True(Box.IsLock);
        Assert.Equal("WindowProbe UI에 lbl_b키가 등록되지 않았습니다.", BoxMessage);

        // With a duplicate key the first element wins, so the label reads "1". The error is logged
        // at once, and the box is read two frames later.
        Written["Test/PopupProbe"] = """<ui><label key="a" text="1"/><label key="a" text="2"/></ui>""";
        Assert.Equal("1", Make("PopupProbe").GetLabel("a"));
        ExpectError("a키가 중복 설정되었습니다.");
        Frames(2);
        Assert.Equal("PopupProbe UI에 a키가 중복 설정되었습니다.", BoxMessage);
    }

    [Fact]
    public void The_back_key_closes_popups_and_windows_in_reverse_order()
    {
        // False means that there was nothing to close.
        Assert.False(UI.OnBtnBack());
        UI.ShowUI("Test/WindowProbe");
        UI.ShowUI("Test/WindowProbe2");
        Assert.False(UI.IsShow("Test/WindowProbe"));
        UI.ShowUI("Test/PopupProbe");

        // While the stack is locked, the back key counts as handled but closes nothing.
        UI.LockStack(true);
        Assert.True(UI.OnBtnBack());
        Assert.True(UI.IsShow("Test/PopupProbe"));
        // During a tutorial an attempt to unlock has no effect. The stack therefore stays locked
        // until LockStack(false) is called again after the tutorial.
        UI.SetOnTutorial(true);
        UI.LockStack(false);
        Assert.True(UI.IsLockStack());
        UI.SetOnTutorial(false);
        UI.LockStack(false);

        Assert.True(UI.OnBtnBack());
        Assert.False(UI.IsShow("Test/PopupProbe"));
        Assert.True(UI.IsShow("Test/WindowProbe2"));
        // Showing WindowProbe2 had hidden WindowProbe. Closing the newer window brings the older
        // one back, and the next press closes that too.
        Assert.True(UI.OnBtnBack());
        Assert.False(UI.IsShow("Test/WindowProbe2"));
        Assert.True(UI.IsShow("Test/WindowProbe"));
        Assert.True(UI.OnBtnBack());
        Assert.False(UI.IsShow("Test/WindowProbe"));
        Assert.False(UI.OnBtnBack());

        // This window refuses to close, yet the key is reported as handled each time.
        UI.ShowUI("Test/WindowStubborn");
        Assert.True(UI.OnBtnBack());
        Assert.True(UI.OnBtnBack());
        Assert.True(UI.IsShow("Test/WindowStubborn"));
    }

    [Fact]
    public void Touches_raise_events_in_the_topmost_layer()
    {
        var window = Make("WindowProbe");
        window.Show();
        var popup = Make("PopupProbe");
        popup.Show();
        var top = Make("PopupProbe3");
        top.Show();
        // Moves the topmost popup off the buttons below. It stays open in its layer without taking
        // the touches meant for the others.
        top.Object.Transform.LocalPosition += new Vector3(0, 2000, 0);
        Told.Clear();
        Press(popup, "btn_go");
        Assert.Equal(["btn_go Click"], Told);
        popup.Hide();
        Seconds(0.5f);
        Press(window, "btn_go");
        Press(window, "btn_go");
        // The first entry comes from the popup, which covered the window's button at the same
        // place. The second press on the window adds a Click and then a DoubleClick, which makes
        // four entries.
        Assert.Equal(["btn_go Click", "btn_go Click", "btn_go Click", "btn_go DoubleClick"], Told);
        Assert.Equal((2000, 3000, 5000), (Panel(window), Panel(popup), Panel(top)));

        // The depth of a layer is held by the panel of the window's parent, not by the window
        // itself.
        static int Panel(UIBase ui) => ui.Transform.Parent!.GetComponent<Panel>()!.Depth;
    }

    [Fact]
    public void A_press_on_a_link_in_a_text_raises_a_URL_event()
    {
        // Both labels accept links, but only the text of "a" contains one. The press on "b" must
        // therefore add no event.
        Written["Test/WindowProbe"] = """<ui w="600" h="100"><label key="a" url="1" w="600" h="40" text="[url=there]ABCDEFGH[/url]"/><label key="b" url="1" y="40" w="600" h="40" text="ABCDEFGH"/></ui>""";
        var window = Make("WindowProbe");
        window.Show();
        Told.Clear();
        Press(window, "a");
        Press(window, "b");
        Assert.Equal(["a URLthere"], Told);
        Assert.Equal("", window.GetUIEventObject("a")!.URL);
    }

    /// <summary>
    /// Hiding a window discards its timer. After 1 s it is hidden and shown again for 2 s; 1.5 s
    /// later the first timer would long have run out, but the window is still open. It closes
    /// within the next second, and "time up" is told once.
    /// </summary>
    [Fact]
    public void A_window_shown_for_a_limited_time_closes_itself()
    {
        var window = Make("WindowProbe");
        window.Show(2f);
        Seconds(1);
        window.Hide();
        window.Show(2f);
        Seconds(1.5f);
        Assert.True(window.IsShow);
        Seconds(1);
        Assert.False(window.IsShow);
        Assert.Equal("WindowProbe time up", Told[^1]);
        Assert.Single(Told, "WindowProbe time up");

        // A time of 0 means no limit, so the window is still open after 3 s.
        window.Show(0f);
        window.SetVisible("lbl_a", isShow: false, 0.5f);
        // This delayed change replaces the one still pending for lbl_a. Only btn_go is hidden in
        // the end.
        window.SetVisible("btn_go", isShow: false, 0.5f);
        Seconds(3);
        Assert.True(window.IsShow);
        Assert.True(window.GetVisible("lbl_a"));
        Assert.False(window.GetVisible("btn_go"));
    }

    [Fact]
    public void A_window_hidden_in_shift_mode_is_moved_away_but_stays_active()
    {
        var window = Make("WindowProbe");
        window.Show();
        var place = window.Transform.Position;
        // In this mode Hide puts the window at the origin instead of deactivating it, and Show
        // returns it to its former place.
        window.SetShift(true);
        window.Hide();
        Frames(2);
        Assert.True(window.Object.ActiveInHierarchy);
        Assert.False(window.IsShow);
        Assert.Equal(Vector3.Zero, window.Transform.Position);
        window.Show();
        Assert.Equal(0, Vector3.Distance(place, window.Transform.Position), 0.0001f);
        window.Hide();
        // Leaving the mode while the window is hidden has to deactivate it, and the remembered
        // place must survive for the next Show.
        window.SetShift(false);
        Assert.False(window.Object.Active);
        window.Show();
        Assert.Equal(0, Vector3.Distance(place, window.Transform.Position), 0.0001f);
    }

    [Fact]
    public void Widgets_of_a_window_get_depths_above_their_panel_until_RevertDepths()
    {
        var window = Make("WindowProbe");
        var widgets = window.Object.AllInChildren<Widget>(true);
        Assert.Equal(Enumerable.Range(2001, widgets.Count), widgets.Select(widget => widget.Depth).Order());
        var before = widgets.Select(widget => widget.Depth).ToArray();
        // A second calculation must not add the panel's 2000 again, or the depths would grow with
        // each call.
        UIBase.CalculateDepth(UIManager.eUIPanelType.Window, window.Object);
        Assert.Equal(before, widgets.Select(widget => widget.Depth));
        window.RevertDepths();
        Assert.Equal(0, widgets.Min(widget => widget.Depth));
    }

    /// <summary>
    /// The watcher is registered twice but told once for each Hide. The option lasts for a single
    /// Hide, so the argument is 1 and then 0.
    /// </summary>
    [Fact]
    public void Observers_are_notified_when_other_windows_hide_but_not_when_they_hide_themselves()
    {
        var watcher = new Watcher();
        var other = Make("PopupProbe");
        UI.AddUIBaseEventObserver(UIBase.EventType.Hide, watcher);
        UI.AddUIBaseEventObserver(UIBase.EventType.Hide, watcher);
        UI.AddUIBaseEventObserver(UIBase.EventType.Hide, other);
        other.SetInstantHideOption(UIBase.HideOption.NCActionTaskStopGraph);
        other.Hide();
        other.Hide();
        Assert.Equal(["PopupProbe Hide 1", "PopupProbe Hide 0"], watcher.Seen);
    }

    /// <summary>
    /// The toasts are queued 0.5 s apart but appear 2 s apart, at about 0, 2 and 4 s. At 6.5 s the
    /// first two are already destroyed and the third is still visible.
    /// </summary>
    [Fact]
    public void Toasts_wait_for_each_other()
    {
        var toasts = new ToastProbe[3];
        for (var i = 0; i < toasts.Length; i++)
        {
            toasts[i] = (ToastProbe)Make("ToastProbe");
            toasts[i].Hide();
            UIManager.AddStackableUI(toasts[i], 5, 2);
            Seconds(0.5f);
        }
        Seconds(5);
        Assert.Equal([2, 4], toasts[1..].Select(toast => MathF.Round(toast.ShownAt - toasts[0].ShownAt, 1)));
        Assert.True(toasts[0] == null);
        Assert.True(toasts[1] == null);
        Assert.True(toasts[2].IsShow);
    }

    [Fact]
    public void A_toast_that_reuses_the_id_of_a_deleted_one_does_not_block_the_queue()
    {
        var one = Toast();
        Frames(2);
        // Toasts wait while a window is open.
        var window = Make("WindowProbe");
        window.Show();
        var two = Toast();
        var id = one.ID;
        UI.DeleteUI(one.ID);
        Frames(2);
        // The first toast had the hash of the path as its id, and its deletion has freed that id.
        // The new toast takes it while the second still waits in the queue.
        var three = Toast();
        Assert.Equal(id, three.ID);
        window.Hide();
        Seconds(5);
        Assert.True(two.ShownAt > 0);
        Assert.True(three.ShownAt > two.ShownAt);

        ToastProbe Toast()
        {
            var toast = (ToastProbe)Make("ToastProbe");
            toast.Hide();
            UIManager.AddStackableUI(toast, 5, 2);
            return toast;
        }
    }

    /// <summary>
    /// A waiting popup depends on the one before it, not on time: 5 s change nothing. Deleting the
    /// second while it waits must not hold up the third.
    /// </summary>
    [Fact]
    public void Queued_popups_come_one_by_one()
    {
        var popups = Enumerable.Range(0, 3).Select(_ => Make("PopupProbe")).ToArray();
        foreach (var popup in popups)
        {
            popup.Hide();
            popup.Show((int)UIPopupQueue.ePopupQueueType.Immediately);
        }
        Assert.Equal([true, false, false], popups.Select(popup => popup.IsShow));
        Seconds(5);
        Assert.Equal([true, false, false], popups.Select(popup => popup.IsShow));
        popups[0].Hide();
        UI.DeleteUI(popups[1].ID);
        Seconds(4.5f);
        Assert.True(popups[2].IsShow);
    }

    [Fact]
    public void Tabs_show_their_pages()
    {
        // Pages start switched off, so the "100" below shows that the window itself opens the
        // first one.
        Written["Test/WindowTabs"] = string.Concat("<ui w=\"900\" h=\"300\">", string.Concat(Enumerable.Range(1, 3).Select(i =>
            $"""<btn key="btn_tab{i}" w="100" x="{i * 120}"/><obj key="btn_tab{i}_contents" off="1" h="10"/>""")), "</ui>");
        var window = (WindowTabs)Make("WindowTabs");
        window.Show();
        Assert.Equal((3, "100"), (window.Tabs, Pages()));
        Press(window, "btn_tab3");
        Assert.Equal("001", Pages());
        Press(window, "btn_tab3");
        Assert.Equal("001", Pages());

        string Pages() => string.Concat(Enumerable.Range(1, 3).Select(i => window.GetVisible($"btn_tab{i}_contents") ? 1 : 0));
    }

    /// <summary>
    /// The camera looks along the X axis, and the scale is the depth on that axis times 0.01: 20
    /// gives 0.2, and 40 gives 0.4 after the camera has moved back. The offset of 3 in height does
    /// not count; the straight distance of 20.22 would miss the tolerance.
    /// </summary>
    [Fact]
    public void A_window_in_the_world_keeps_its_size_on_the_screen()
    {
        Written["Test/WorldProbe"] = """<ui w="100" h="50"/>""";
        var camera = new SceneObject("camera").AddComponent<Camera>();
        EffectManager.CameraObj = camera.Object;
        camera.Transform.LocalAngles = new Vector3(0, 90, 0);
        var ui = (WorldProbe)Make("WorldProbe");
        ui.SetUIParent(null);
        ui.Transform.Position = new Vector3(20, 3, 0);
        ui.Show();
        Assert.Equal(90, ui.Transform.EulerAngles.Y, 0.01f);
        ui.SetAutoScaleUpdate(true, 0.01f);
        Assert.Equal(0.2f, ui.Transform.LocalScale.X, 0.001f);
        ui.LoopingAxisUpdate(true);
        camera.Transform.Position = new Vector3(-20, 0, 0);
        Frames(1);
        Assert.Equal(0.4f, ui.Transform.LocalScale.X, 0.001f);
    }

    sealed class Watcher : UIBase.IEventObserver
    {
        public readonly List<string> Seen = [];
        public void OnNotifyUIBaseEvent(UIBase otherUI, UIBase.EventType type, int arg) => Seen.Add($"{otherUI.Object.Name} {type} {arg}");
    }
}
