/*
 * Checks what lies over or around the normal windows: the top bar, the web guide, the low health
 * mask, the video screen, the lock screens and the loading page, plus the on/off event handler.
 * Most tests open one UI, act on it and read its visibility, alpha or text. Some need a stand for
 * the outside world: PlayerProbe notes the calls a video screen makes, and the guide test catches
 * addresses in a list.
 */
using Engine;
using VYRClient;
using VYRShareLib;

namespace ClientTests;

/// <summary>
/// A video player without picture or sound that writes down the commands it gets, so a test can
/// compare them in order.
/// </summary>
public sealed class PlayerProbe : MediaPlayer
{
    /// <summary>
    /// Holds "play", "stop" and "close" in the order of the calls.
    /// </summary>
    public readonly List<string> Told = [];

    public override Texture? Frame => null;
    public override string Subtitle => "Long ago";
    public override bool IsPlaying => false;
    public override float Length => 0;
    public override void Play() => Told.Add("play");
    public override void Stop() => Told.Add("stop");
    public override void CloseVideo() => Told.Add("close");
}

public sealed class OverlayTests : UIGame
{
    const string Bar = "Common/PopupTopbar";

    [Fact]
    public void The_top_bar_closes_the_window_that_owns_it()
    {
        // Gives the two probe windows a minimal layout; it must be written before ShowUI asks for
        // it.
        Written["Probe/WindowProbe"] = "<ui fill=\"1\"/>";
        Written["Probe/WindowProbe2"] = "<ui fill=\"1\"/>";
        var hidden = UI.ShowUI<WindowProbe>("Probe/WindowProbe")!;
        var bar = PopupTopbar.SetTopBar("Bag", hidden.ID, showMenuTab: false, eWebGuideType.None, flushMemory: true, deleteOwner: false)!;
        Frames(3);
        Assert.Equal(("Bag", false, false), (bar.GetLabel("lbl_title"), bar.GetVisible("btn_guide"), bar.GetVisible("spr_screen")));
        // The bar belongs to another window, so closing it for WindowQuest must change nothing.
        PopupTopbar.Close<WindowQuest>();
        Assert.True(hidden.IsShow);
        Press(bar, "btn_close");
        Assert.False(hidden.IsShow);
        Assert.False(UI.IsShow(Bar));
        // With deleteOwner false, closing the bar hides its window but keeps it for later use.
        Assert.True(UI.GetUI("Probe/WindowProbe") != null);

        var deleted = UI.ShowUI<WindowProbe2>("Probe/WindowProbe2")!;
        PopupTopbar.SetTopBar("Shop", deleted.ID, showMenuTab: false, eWebGuideType.None, flushMemory: false, deleteOwner: true);
        PopupTopbar.CloseUI();
        // With deleteOwner true, the window is gone from the UI list after the bar closes.
        Assert.Null(UI.GetUI("Probe/WindowProbe2"));

        hidden.Show();
        PopupTopbar.SetTopBar("Bag", hidden.ID, showMenuTab: false, eWebGuideType.None, flushMemory: false, deleteOwner: false);
        // One press of back must close both the bar and its owner.
        Assert.True(UI.OnBtnBack());
        Assert.False(UI.IsShow(Bar));
        Assert.False(hidden.IsShow);
    }

    /// <summary>
    /// Only http and https addresses may be opened. Other schemes, a bare program name, an empty
    /// text and null count as no address, so HasURL is false for them.
    /// </summary>
    [Theory]
    [InlineData("https://guide.example/pets", true)]
    [InlineData("http://guide.example/pets", true)]
    [InlineData("file:///etc/passwd", false)]
    [InlineData("calc.exe", false)]
    [InlineData("javascript:alert(1)", false)]
    [InlineData("", false)]
    [InlineData(null, false)]
    public void The_guide_opens_web_addresses_only(string? address, bool isOpened)
    {
        var opened = new List<string>();
        PlatformManager.Instance.Initialize();
        var open = QWAccountDesktop.OpenAddress;
        // Redirects the opening of addresses into a list, so no browser starts during the test.
        QWAccountDesktop.OpenAddress = opened.Add;
        DataManager.Instance.AddLoader(new LoaderWebGuideTable { _dicWebGuide = new() { [(short)eWebGuideType.Pet] = address } }, 0);
        DataManager.Instance.InitLoaderInstance();
        try
        {
            Assert.Equal(isOpened, WebGuide.HasURL(eWebGuideType.Pet));
            WebGuide.ShowWebView("Pets", eWebGuideType.Pet);
        }
        finally
        {
            // The table and the delegate are shared by the whole process, so both are replaced
            // even if an assertion fails; otherwise later tests would see this address and this
            // list.
            DataManager.Instance.AddLoader(new LoaderWebGuideTable(), 0);
            QWAccountDesktop.OpenAddress = open;
        }
        Assert.Equal(isOpened ? [address!] : [], opened);
        // A refused address shows a toast instead, so the player's press is not left without a
        // reply.
        Assert.Equal(!isOpened, UI.IsShow("Hud/PopupHudMessageBox"));
    }

    [Fact]
    public void The_edge_of_the_screen_blinks_at_low_health_and_after_a_hit()
    {
        var player = new SceneObject("player").AddComponent<ZoneCharacterControl>();
        ZonePlayer.Instance.PC = player;
        var mask = UI.ShowUI<WidgetScreenMask>("Battle/WidgetScreenMask")!;
        var picture = mask.GetUIEventObject<Widget>("tween")!;
        mask.SetPC(player);
        // With a maximum of 100, the health values below read as percentages: the mask is off at
        // 50, on at 15 and off again at 30.
        player.SetMaxHP(100, false);
        player.SetHP(50, true);
        Assert.False(picture.Object.Active);
        player.SetHP(15, true);
        Seconds(5);
        Assert.True(picture.Object.Active);
        // A hit starts the blink at full alpha, even in the middle of the low health blinking.
        mask.PlayOnce();
        Assert.Equal(1, picture.Alpha, 0.01f);
        Seconds(1.3f);
        var alphas = new List<float>();
        // Twelve samples over 2.4 seconds must include a bright and a dim moment, which shows that
        // the blinking goes on after the hit.
        for (var i = 0; i < 12; i++)
        {
            Seconds(0.2f);
            alphas.Add(picture.Alpha);
        }
        Assert.True(alphas.Max() > 0.6f);
        Assert.True(alphas.Min() < 0.5f);
        player.SetHP(30, true);
        // The mask is given time to go out before it is checked.
        Seconds(1.5f);
        Assert.False(picture.Object.Active);
    }

    [Fact]
    public void A_video_can_be_skipped_once_its_player_exists()
    {
        var screen = UI.ShowUI<VideoPlayerUI>("Cutscene/VideoPlayerUI")!;
        Frames(2);
        // No player is attached yet, so this press must do no harm and leave the screen open for
        // InitFrom.
        Press(screen, "btn_skip");
        var player = new SceneObject("player").AddComponent<PlayerProbe>();
        screen.InitFrom(player);
        Seconds(1);
        var subtitle = screen.GetInChildren<VideoSubtitle>()!.GetComponent<Label>()!;
        Assert.Equal(("Long ago", 1920f, 324f), (subtitle.Text, subtitle.Width, subtitle.Height));
        Press(screen, "btn_skip");
        // The skip stops the player before closing it. "play" is missing from the list, so the
        // screen did not start this player itself.
        Assert.Equal(["stop", "close"], player.Told);
    }

    [Fact]
    public void A_lock_screen_that_was_shown_twice_is_hidden_by_one_call()
    {
        UIManager.Install();
        LockProgressScreen.ShowProgressScreen(true);
        // Shown a second time without the logo. The calls are not counted, so the single hide
        // below is enough.
        LockProgressScreen.ShowProgressScreen(false);
        Assert.False(UI.GetUI("Common/LockProgressScreen")!.GetVisible("logo"));
        LockProgressScreen.HideProgressScreen();
        Assert.False(UI.IsShow("Common/LockProgressScreen"));
        LockUIScreen.ShowUIScreen();
        Assert.True(UI.IsShow("Common/LockUIScreen"));
        LockUIScreen.HideUIScreen();
        Assert.False(UI.IsShow("Common/LockUIScreen"));
    }

    [Fact]
    public void The_lock_screen_shows_its_logo_only_after_a_delay()
    {
        UIManager.Install();
        // The second round proves that the delay starts anew each time instead of showing the logo
        // at once.
        for (var request = 0; request < 2; request++)
        {
            LockProgressScreen.ShowProgressScreen(true);
            var logo = UI.GetUI("Common/LockProgressScreen")!.GetUIEventObjectMust<Widget>("logo");
            Assert.Equal(0, logo.FinalAlpha);
            Seconds(0.25f);
            Assert.Equal(0, logo.FinalAlpha);
            // The logo is still invisible at 0.25 seconds and fully visible at 0.55.
            Seconds(0.3f);
            Assert.Equal(1, logo.FinalAlpha);
            LockProgressScreen.HideProgressScreen();
        }
    }

    /// <summary>
    /// Halves are rounded to the even number: 12.5 becomes 12 and 37.5 becomes 38.
    /// </summary>
    [Theory]
    [InlineData(0.125f, "Loading... 12%")]
    [InlineData(0.375f, "Loading... 38%")]
    [InlineData(1, "Loading... 100%")]
    public void The_loading_page_shows_its_progress(float progress, string text)
    {
        var page = _LoadingPage.Instance!;
        page.Show();
        page.SetProgress(progress);
        Assert.Equal(text, page.progressLabel!.Text);
        // Hiding and showing again makes the page choose its content anew, after which exactly one
        // picture may be enabled.
        page.Hide();
        page.Show();
        Assert.Single(page.Object.AllInChildren<TextureWidget>(true), picture => picture.Enabled);
        // The tip is compared with all texts whose key starts with "Tip", so any of them will do.
        Assert.Contains(page.tipLabel!.Text, Localization.Keys.Where(key => key.StartsWith("Tip", StringComparison.Ordinal)).Select(key => Localization.Get(key)));
    }

    [Fact]
    public void UIOnOffEventHandler_toggles_the_visibility_of_its_objects()
    {
        var handler = new SceneObject("switch").AddComponent<UIOnOffEventHandler>();
        SceneObject a = new("a"), b = new("b"), x = new("x"), y = new("y");
        // The first two objects are switched off and the last two on.
        handler.ToggleObjectDeactive(a, b, x, y);
        Assert.False(a.Active);
        Assert.False(b.Active);
        Assert.True(x.Active);
        Assert.True(y.Active);
        // The first two come back on, while x was on already and stays on, so this is not a plain
        // flip of all three.
        handler.ToggleObjects(a, b, x);
        Assert.True(a.Active);
        Assert.True(b.Active);
        Assert.True(x.Active);
    }

    [Fact]
    public void A_second_press_stops_the_sprite_animation_and_restarts_it_a_frame_later()
    {
        var button = new SceneObject("button");
        var sprite = button.AddComponent<Sprite>();
        button.AddComponent<SpriteAnimation>().NamePrefix = "spinner_";
        var handler = button.AddComponent<UIOnOffEventHandler>();
        handler.PlaySpriteAnimation();
        // Enough frames for the animation to leave its first picture, so that a restart can be
        // recognised.
        Frames(8);
        var shown = sprite.SpriteName;
        Assert.NotEqual("spinner_01", shown);
        handler.PlaySpriteAnimation();
        // The second press leaves the current picture in place; the first picture returns one
        // frame later.
        Assert.Equal(shown, sprite.SpriteName);
        Frames(1);
        Assert.Equal("spinner_01", sprite.SpriteName);
    }
}
