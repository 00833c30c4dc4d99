using Engine;

namespace VYRClient;

/// <summary>
/// Owns the UI: makes it from templates, knows every live part of it by its key, shows and hides it in layers and
/// leads the back key through it.
/// </summary>
public partial class UIManager : SingletonComponentDontDestroy<UIManager>, IEachFrame
{
    /// <summary>The layers, from the back to the front. The pool holds what waits for its next use.</summary>
    public enum eUIPanelType { None, Widget, Window, Popup1, Popup2, Popup3, Lock, Pool, __MAX__ }

    /// <summary>Stands for no window among the toasts.</summary>
    public const int NullUID = -1;

    static readonly string mUIPrefabPath = "ui/";

    /// <summary>Everything live by its key. It outlives the scenes.</summary>
    static readonly Dictionary<int, UIBase> mUIList = [];

    readonly DelayActionsProcess _delayActionProcess = new();
    bool initialized;

    /// <summary>Every window was deleted: pools of cards and billboards empty themselves now.</summary>
    public static event Action? AllDeleted;

    public DelayActionsProcess delayActionProcess => _delayActionProcess;

    /// <summary>The player gathers something.</summary>
    public bool isCollecting { get; set; }
    public bool isTalkingNPC { get; set; }

    /// <summary>E turns the pages of a talk meanwhile, and no key fights or jumps.</summary>
    public bool TalkTakesKeys { get; set; }

    public bool IsInteraction() => isCollecting || isTalkingNPC;

    public static bool IsInitialized() => IsInstall && Instance.initialized;

    /// <summary>The window of a key, or none.</summary>
    public static UIBase? GetUI(int id) => mUIList.TryGetValue(id, out var ui) && ui != null ? ui : null;

    public static T? GetUI<T>(int id) where T : Component
    {
        var ui = GetUI(id);
        return ui == null ? null : ui.GetComponent<T>();
    }

    /// <summary>The first window that was made from a template; later ones are known by their keys only.</summary>
    public UIBase? GetUI(string path) => _GetUI(path, ignoreUIDList: null);

    public UIBase? _GetUI(string path, HashSet<int>? ignoreUIDList)
    {
        var id = path.GetCrcHashCode();
        return ignoreUIDList is not null && ignoreUIDList.Contains(id) ? null : GetUI(id);
    }

    public List<UIBase> GetUIList() => [.. mUIList.Values.Where(ui => ui != null)];
    public List<UIBase> GetUIList(UIType type) => [.. mUIList.Values.Where(ui => ui != null && ui.vyrUIType == type)];

    /// <summary>Tells activity: a toast that closed itself is not shown, whatever its own flag says.</summary>
    public bool IsShow(string path)
    {
        var ui = GetUI(path);
        return ui != null && ui.Object.ActiveInHierarchy;
    }

    /// <summary>Tells the player of a mistake in the game itself.</summary>
    public static void ShowUIError(string message) =>
        PopUpMessageBox.Show("UI 오류", message, PopUpMessageBox.ePopupType.Ok);

    void IEachFrame.EachFrame() => _delayActionProcess.Update(Clock.Delta);

    protected override void OnWake()
    {
        initialized = false;
        InitUI();
    }

    protected override void OnDestroyed()
    {
        mUIList.Clear();
        base.OnDestroyed();
    }
}
