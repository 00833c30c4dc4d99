using System.Numerics;
using Engine;
using VYRClient;
using VYRShareLib;

namespace ClientTests;

/// <summary>Runs the game with its real templates, and presses what is on the screen.</summary>
public abstract class UIGame : HeadlessGame
{
    protected static readonly FolderAssets Content;

    /// <summary>Templates of this test only.</summary>
    protected static readonly WrittenTemplates Written = new();

    static UIGame()
    {
        SharedLog.Join();
        GameManager.CollectsGarbage = false;
        Content = LooseContent.Use(LooseContent.Find()!);
        AssetBundleManager.LooseAssets = [Written, .. AssetBundleManager.LooseAssets];
    }

    protected UIGame()
    {
        Written.Clear();
        // As in a running game, scenes change through the loading scene.
        LoadingManager.initLoadingManager = true;
        SystemManager.ForgetSession();
        LoginManager.onLoginScene = null;
        GameConfig.Edition = eEdition.Age15;
        GameManager.streamingAssetsPath = Path.Combine(UserFiles.Folder, "shipped");
        Screen.TellSize(1920, 1080);
        Localization.Language = "한국어";
        // The language sets the culture too. Without this line, the first test of a process has Korean formats, and the others English ones.
        TestCulture.Use();
        DayChanger.Now = static () => DateTime.Today.AddHours(10);
        SeedChance(0);
    }

    public override void Dispose()
    {
        ThreadSafeRandom.ThreadOverride = null;
        base.Dispose();
        GC.SuppressFinalize(this);
    }

    /// <summary>Seeds the client's random numbers, so that a test gets the same ones in each run.</summary>
    protected static void SeedChance(int seed)
    {
        SharedRandom.Seed(seed);
        ThreadSafeRandom.ThreadOverride = new ThreadSafeRandom(seed);
    }

    protected static UIManager UI => UIManager.Instance;

    /// <summary>The shared message box, or null.</summary>
    protected static PopUpMessageBox? Box => UIManager.Find<PopUpMessageBox>();
    protected static bool IsBoxShown => UIManager.IsShown<PopUpMessageBox>();
    protected static string? BoxMessage => Box == null ? null : Box.GetLabel("la_msg");

    /// <summary>Text of the shared toast, or null while none is shown.</summary>
    protected static string? ToastMessage => UI.GetUI("Hud/PopupHudMessageBox") is { IsShow: true } toast ? toast.GetLabel("la_msg") : null;

    /// <summary>Adds texts for a test's own table rows. Each text is also its key.</summary>
    protected static void GiveTexts(params string[] keys) => Localization.Load("KEY,한국어\n" + string.Join('\n', keys.Select(key => $"{key},{key}")), merge: true);

    protected static Vector2 CenterOf(SceneObject target) => RunCommands.CenterOf(target.GetComponent<Widget>()!);

    /// <summary>Returns a widget's rectangle, measured from the lower left corner in fractions of the screen's height.</summary>
    protected static Rect AreaOf(Widget widget)
    {
        var (low, _, high, _) = widget.WorldCorners;
        return new Rect((low.X + Screen.Aspect) / 2, (low.Y + 1) / 2, (high.X - low.X) / 2, (high.Y - low.Y) / 2);
    }

    /// <summary>Touches the centre of a child. A widget that covers it takes the touch.</summary>
    protected void Press(UIBase ui, string key) => Press(ui.GetUIEventObject(key)!.Object);

    protected void Press(SceneObject target) => Press(CenterOf(target));

    protected void PressBack() => Press(Key.Escape);

    protected void Press(Key key)
    {
        Input.FeedKey(key, down: true);
        Frames(1);
        Input.FeedKey(key, down: false);
        Frames(3);
    }

    protected static void AssertToast(string key, params object[] values) =>
        Assert.Equal(values.Length == 0 ? Localization.Get(key) : Localization.Format(key, values), ToastMessage);

    protected void Press(Vector2 place)
    {
        Input.FeedTouch(Touch.LeftButton, place, down: true);
        Frames(2);
        Input.FeedTouch(Touch.LeftButton, place, down: false);
        Frames(2);
    }

    /// <summary>Presses the button of the message box that stands for <paramref name="result"/>.</summary>
    protected static void Answer(PopUpMessageBox.ePopupResult result)
    {
        var key = "btn_ok";
        if (Box!.GetVisible("go_OkCancel"))
            key = result == PopUpMessageBox.ePopupResult.Ok ? "btn_ok2" : "btn_cancel2";
        Box.GetUIEventObject(key)!.SendMessageClick();
    }
}
