using Engine;
using VYRClient;
using VYRShareLib;

namespace Showcase;

/// <summary>Resets the process between scripts, as if it were new. Keeps compiled code, tables and zones, which halves the start-up time.</summary>
public static class CleanSlate
{
    public static void Make()
    {
        DontDestroyOnLoadManager.DestroyAll();
        App.Reset();
        // Resets the screen size: without a window, the next script would begin at the last size of the previous one.
        Screen.TellSize(1920, 1080);
        LoadingManager.initLoadingManager = false;
        AssetBundleManager.BaseDownloadingURL = "";
        SystemManager.ForgetSession();
        DataManager.Uninstall();
        DevTools.IsOn = false;
        DevTools.Chosen = null;
        Scenes.RemoveSource(DevTools.Scenes);
        RunCommands.Hands = null;
        StoryCommands.Pace = 1;
        GC.Collect();
    }
}
