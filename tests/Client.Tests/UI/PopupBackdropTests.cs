/*
 * Checks how dark the black full-screen backdrops of popups keep the screen while one popup gives
 * way to the next, or to none. A test first brings up its starting popup and then calls Watch,
 * which appends a darkness value to _darkness as frames step. The test then answers or cancels,
 * and the recorded values are judged at the end. Calling Watch earlier would also record the
 * screen before the popup was up.
 */
using Engine;
using VYRClient;

namespace ClientTests;

public sealed class PopupBackdropTests : MarketGame
{
    const int Store = 2, Tobin = 2002, Plume = 1015;

    static readonly UIManager.eUIPanelType[] Layers = [UIManager.eUIPanelType.Popup1, UIManager.eUIPanelType.Popup2,
        UIManager.eUIPanelType.Popup3, UIManager.eUIPanelType.Lock];

    /// <summary>Darkness of the full-screen backdrops in each frame, from 0 to 1. Tutorials are left out, because their backdrop has a hole.</summary>
    readonly List<float> _darkness = [];

    static IEnumerable<SceneObject> Popups() => Layers.SelectMany(static layer => UI.GetUIPanel(layer)!.Transform.Children).Select(static child => child.Object);

    /// <summary>
    /// Veils combine by multiplying the light they let through. Two veils of alpha 0.7 and 0.5
    /// leave 0.3 * 0.5 = 0.15 of the light, so the darkness is 0.85; no veil gives 0.
    /// </summary>
    void Watch() => FrameLoop.Stepping += _ =>
    {
        if (Showcase.Stage.Tutorial == null)
            _darkness.Add(1 - Popups().SelectMany(static popup => popup.AllInChildren<Sprite>()).Where(CoversScreen)
                .Aggregate(1f, static (light, veil) => light * (1 - veil.FinalAlpha)));
    };

    static bool CoversScreen(Sprite sprite) =>
        sprite is { IsVisible: true, SpriteName: "", Color: { R: 0, G: 0, B: 0 } } && AreaOf(sprite) is { Width: > 1.7f, Height: > 0.99f };

    void AssertDarkThroughout(float least = 0.7f)
    {
        Frames(30);
        // The upper bound matters too: two backdrops of 0.7 on top of each other would give 0.91
        // and fail.
        Assert.All(_darkness, dark => Assert.InRange(dark, least - 0.01f, 0.71f));
    }

    void AskForPurchase()
    {
        Enter();
        Stage.Give(Gold, 100_000);
        WindowNpcShop.OpenShop(Store, Stage.Spawn(Tobin).Id);
        Pass(1);
        Press(UIManager.Shown<WindowNpcShop>()!.GetListCardNpcShop(Plume)!.Object);
        Enter(1);
        Pass(1);
        Click("WindowNpcShop/btn_buy");
        Pass(1);
        Watch();
    }

    [Fact]
    public void The_screen_stays_dark_between_a_question_and_its_result()
    {
        AskForPurchase();
        Click("PopUpPrice/bt_Ok2");
        Until(static () => UIManager.IsShown<PopupBuyResult>());
        AssertDarkThroughout();
    }

    [Fact]
    public void The_screen_stays_dark_between_a_tutorial_and_the_next_quest()
    {
        Enter(new Showcase.Hero { Level = 31, ZoneId = Village });
        Stage.Lesson("Skill");
        Play(Showcase.Stage.FollowTutorial(2));
        Watch();
        // Steps the rest of the tutorial one frame at a time, so that the frames around its end
        // are recorded.
        foreach (var _ in Showcase.Stage.FollowTutorial())
            Frames(1);
        Until(static () => ScreenQuery.Objects("btn_quest_accept").Count > 0);
        AssertDarkThroughout(0.5f);
    }

    /// <summary>The second question opens with the first, but stays out of view until the first is answered.</summary>
    [Fact]
    public void The_backdrop_keeps_its_darkness_between_two_questions()
    {
        Enter();
        foreach (var text in (string[])["one", "two"])
            PopupTalkAsking.CreateAskingUI(new VYRShareLib.NPCTalkTriggerData { message = text }, static (_, _) => { });
        Pass(1);
        Watch();
        Click("btn_accept");
        AssertDarkThroughout();
    }

    [Fact]
    public void The_backdrop_of_a_cancelled_question_fades_out_and_does_not_block_presses()
    {
        AskForPurchase();
        // With game time stopped, the backdrop must still fade, so the fade cannot depend on
        // scaled time.
        Clock.Scale = 0;
        Click("PopUpPrice/bt_Cancel2");
        Assert.True(_darkness[^1] > 0.6f);
        // The backdrop is still over 0.6 dark here, yet the button beneath it must already take
        // presses.
        Assert.True(ScreenQuery.CanBePressed(ScreenQuery.Objects("WindowNpcShop/btn_buy").Single()));
        Frames(20);
        // Equality with the sorted copy means that the darkness never rises again during the fade.
        Assert.Equal(_darkness.OrderDescending(), _darkness);
        Assert.InRange(_darkness.Count(static dark => dark is > 0.01f and < 0.69f), 4, 8);
        Assert.Equal(0, _darkness[^1]);
        Assert.DoesNotContain(Popups(), static popup => popup.Name == "BackdropFade");
    }
}
