using System.Numerics;
using Engine;
using VYRClient;
using VYRShareLib;

namespace ClientTests;

/// <summary>The game with its real templates, and a player who presses what is to be seen.</summary>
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
        // The game is running: a loading scene leads from one scene to the next.
        LoadingManager.initLoadingManager = true;
        SystemManager.ForgetSession();
        LoginManager.onLoginScene = null;
        GameConfig.Edition = eEdition.Age15;
        GameManager.streamingAssetsPath = Path.Combine(UserFiles.Folder, "shipped");
        Screen.TellSize(1920, 1080);
        Localization.Language = "한국어";
        DayChanger.Now = static () => DateTime.Today.AddHours(10);
        SeedChance(0);
    }

    public override void Dispose()
    {
        ThreadSafeRandom.ThreadOverride = null;
        base.Dispose();
        GC.SuppressFinalize(this);
    }

    /// <summary>The client's chance comes from a seed, so that a test meets the same luck each time.</summary>
    protected static void SeedChance(int seed)
    {
        SharedRandom.Seed(seed);
        ThreadSafeRandom.ThreadOverride = new ThreadSafeRandom(seed);
    }

    protected static UIManager UI => UIManager.Instance;

    /// <summary>The shared message box, if it is there.</summary>
    protected static PopUpMessageBox? Box => UIManager.Find<PopUpMessageBox>();
    protected static bool IsBoxShown => UIManager.IsShown<PopUpMessageBox>();
    protected static string? BoxMessage => Box == null ? null : Box.GetLabel("la_msg");

    /// <summary>What the shared short message says while it can be read.</summary>
    protected static string? ToastMessage => UI.GetUI("Hud/PopupHudMessageBox") is { IsShow: true } toast ? toast.GetLabel("la_msg") : null;

    /// <summary>Texts for the made-up rows of a test, each its own key.</summary>
    protected static void GiveTexts(params string[] keys) => Localization.Load("KEY,한국어\n" + string.Join('\n', keys.Select(key => $"{key},{key}")), true);

    protected static Vector2 CenterOf(SceneObject target) => RunCommands.CenterOf(target.GetComponent<Widget>()!);

    /// <summary>Where it lies, in shares of the screen's height from the lower left corner.</summary>
    protected static Rect AreaOf(Widget widget)
    {
        var (low, _, high, _) = widget.WorldCorners;
        return new Rect((low.X + Screen.Aspect) / 2, (low.Y + 1) / 2, (high.X - low.X) / 2, (high.Y - low.Y) / 2);
    }

    /// <summary>Touches the middle of a child with the pointer; something that covers it takes the touch.</summary>
    protected void Press(UIBase ui, string key) => Press(ui.GetUIEventObject(key)!.Object);

    protected void Press(SceneObject target) => Press(CenterOf(target));

    protected void PressBack() => Press(Key.Escape);

    protected void Press(Key key)
    {
        Input.FeedKey(key, true);
        Frames(1);
        Input.FeedKey(key, false);
        Frames(3);
    }

    protected static void AssertToast(string key, params object[] values) =>
        Assert.Equal(values.Length == 0 ? Localization.Get(key) : Localization.Format(key, values), ToastMessage);

    protected void Press(Vector2 place)
    {
        Input.FeedTouch(Touch.LeftButton, place, true);
        Frames(2);
        Input.FeedTouch(Touch.LeftButton, place, false);
        Frames(2);
    }

    /// <summary>Answers the message box by the button that stands for it.</summary>
    protected static void Answer(PopUpMessageBox.ePopupResult result)
    {
        var key = "btn_ok";
        if (Box!.GetVisible("go_OkCancel"))
            key = result == PopUpMessageBox.ePopupResult.Ok ? "btn_ok2" : "btn_cancel2";
        Box.GetUIEventObject(key)!.SendMessageClick();
    }
}
