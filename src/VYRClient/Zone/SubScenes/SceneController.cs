/*
 * Loads zone scenes by name on top of the current one and unloads them again, as each SceneShowBox
 * asks when the SightRange enters or leaves it. A name stays in sceneNameList from the request
 * until Unload ends, so it is not loaded twice at once.
 */
using System.Collections;
using Engine;

namespace VYRClient;

/// <summary>Loads and unloads the additional scenes of a zone, depending on the camera's position.</summary>
public class SceneController : SingletonComponent<SceneController>
{
    readonly Dictionary<string, SceneOperation> sceneNameList = [];
    readonly HashSet<string> _unloading = [];

    public void LoadSceneAsync(string sceneName)
    {
        if (sceneNameList.ContainsKey(sceneName))
            return;
        var load = Scenes.LoadAsync(sceneName, additive: true);
        if (load is not null)
            sceneNameList.Add(sceneName, load);
    }

    public void DestroyScene(string sceneName)
    {
        if (!sceneNameList.TryGetValue(sceneName, out var load))
            return;
        // Add returns false while an unload of this name is running, so a second request starts no
        // second coroutine.
        var isFirstRequest = _unloading.Add(sceneName);
        if (isFirstRequest)
            StartCoroutine(Unload(sceneName, load));
    }

    IEnumerator Unload(string sceneName, SceneOperation load)
    {
        // A load cannot be cancelled here, so an early request to unload waits for its end.
        while (!load.IsDone)
            yield return null;
        foreach (var root in load.Scene.Roots.ToArray())
            root.SetActive(false);
        yield return null;
        UnloadScene(load);
        sceneNameList.Remove(sceneName);
        _unloading.Remove(sceneName);
    }

    protected override void Dispose(bool disposing)
    {
        if (!disposing || FrameLoop.IsQuitting)
            return;
        foreach (var load in sceneNameList.Values)
        {
            // A load still running is unloaded on completion. The handler is static, so it needs
            // nothing of this component.
            if (load.IsDone)
                UnloadScene(load);
            else
                load.Completed += UnloadScene;
        }
    }

    static void UnloadScene(SceneOperation load)
    {
        if (load.Scene.IsLoaded)
            Scenes.UnloadAsync(load.Scene);
    }
}
