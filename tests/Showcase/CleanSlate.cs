using Engine;
using VYRClient;
using VYRShareLib;

namespace Showcase;

/// <summary>Takes down what a script has left in the process, so that the next one begins as in a new one. Code, tables and lands stay, which are half of a start.</summary>
static class CleanSlate
{
    public static void Make()
    {
        DontDestroyOnLoadManager.DestroyAll();
        App.Reset();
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
