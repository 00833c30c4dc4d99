using Engine;

namespace VYRClient;

public partial class AssetBundleManager : SingletonComponentDontDestroy<AssetBundleManager>
{
    /// <summary>Opens a scene of the bundles. The callback takes its name, whether it began to load, and what is loading.</summary>
    public void LoadSceneAsync(string sceneName, Action<string, bool, SceneOperation?>? callBack, bool loadLevelAdditive)
    {
        var operation = Scenes.LoadAsync(sceneName, loadLevelAdditive);
        if (operation is null)
            Log.Error($"There is no scene {sceneName}");
        callBack?.Invoke(sceneName, operation is not null, operation);
    }
}
