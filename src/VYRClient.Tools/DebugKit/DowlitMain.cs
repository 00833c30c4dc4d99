using Engine;
using M;
using VYRClient;

namespace Dowlit;

/// <summary>Keeps the log viewer when the scene changes. Shuts the toolkit down when destroyed.</summary>
public class DowlitMain : Component
{
    static readonly Lock syncRoot = new();
    static DowlitMain? _instance;

    public bool isShowViewer;
    /// <summary>Runs when "SendToSlack" is pressed in the log tab.</summary>
    public Action? SendLogToSlackAction;

    MViewer? _viewer;

    public static DowlitMain instance
    {
        get
        {
            lock (syncRoot)
                return _instance != null ? _instance : _instance = MUtilEngine.FindOrKeep<DowlitMain>("[Dowlit]");
        }
    }

    public MViewer viewer => _viewer != null ? _viewer : _viewer = Object.GetOrAdd<MViewer>();

    protected override void OnWake()
    {
        if (_instance == null)
            _instance = this;
        if (_instance != this)
        {
            Destroy(Object);
            return;
        }
        Scenes.MakePersistent(Object);
        if (isShowViewer)
            // The getter creates the viewer.
            _ = viewer;
    }

    protected override void OnDestroyed()
    {
        if (ReferenceEquals(_instance, this))
            Debug.Shutdown();
    }
}
