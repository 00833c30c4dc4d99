using Engine;

namespace VYRClient;

/// <summary>Creates, finds, shows and hides all windows, and handles the back key.</summary>
public partial class UIManager : SingletonComponentDontDestroy<UIManager>, IEachFrame
{
    /// <summary>Layers of the UI, from back to front. Pool holds unused windows and cards.</summary>
    public enum eUIPanelType { None, Widget, Window, Popup1, Popup2, Popup3, Lock, Pool, __MAX__ }

    /// <summary>Id that means "no window". The id 0 means the same.</summary>
    public const int NullUID = -1;

    static readonly string mUIPrefabPath = "ui/";

    /// <summary>All windows by their ids. It is static, because static methods such as <see cref="GetUI(int)"/> use it.</summary>
    static readonly Dictionary<int, UIBase> mUIList = [];

    readonly DelayActionsProcess _delayActionProcess = new();
    bool initialized;

    /// <summary>Raised when all windows were deleted. Subscribers clear their pools and queues of windows.</summary>
    public static event Action? AllDeleted;

    public DelayActionsProcess delayActionProcess => _delayActionProcess;

    /// <summary>Whether the progress bar for gathering or for the wait at a portal is shown.</summary>
    public bool isCollecting { get; set; }
    /// <summary>Whether a dialogue with an NPC is open. Set by the dialogue.</summary>
    public bool isTalkingNPC { get; set; }

    /// <summary>Whether an NPC dialogue takes the keys that would make the character fight or jump.</summary>
    public bool TalkTakesKeys { get; set; }

    public bool IsInteraction() => isCollecting || isTalkingNPC;

    public static bool IsInitialized() => IsInstall && Instance.initialized;

    public static UIBase? GetUI(int id) => mUIList.TryGetValue(id, out var ui) && ui != null ? ui : null;

    public static T? GetUI<T>(int id) where T : Component
    {
        var ui = GetUI(id);
        return ui == null ? null : ui.GetComponent<T>();
    }

    /// <summary>Returns the first window that was created from a template.</summary>
    public UIBase? GetUI(string path) => _GetUI(path, ignoreUIDList: null);

    public UIBase? _GetUI(string path, HashSet<int>? ignoreUIDList)
    {
        var id = path.GetCrcHashCode();
        return ignoreUIDList is not null && ignoreUIDList.Contains(id) ? null : GetUI(id);
    }

    public List<UIBase> GetUIList() => [.. mUIList.Values.Where(ui => ui != null)];
    [PublicAPI] public List<UIBase> GetUIList(UIType type) => [.. mUIList.Values.Where(ui => ui != null && ui.vyrUIType == type)];

    /// <summary>Whether a template's first window is active. Unlike <see cref="UIBase.IsShow"/>, false after a toast has closed itself.</summary>
    public bool IsShow(string path)
    {
        var ui = GetUI(path);
        return ui != null && ui.Object.ActiveInHierarchy;
    }

    /// <summary>Shows an internal error, such as a missing template, in a message box.</summary>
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
