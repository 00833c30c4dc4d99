/*
 * Runs the scene loader's steps as a routine next to a LoadingManager: it unloads the old scene,
 * preloads, loads and activates the new one, sets up the managers or the UI, and then reports
 * completion. The set-up has to follow the activation, and the completion call comes last.
 */
using System.Collections;
using Engine;
using VYRClient;

namespace ClientTests;

/// <summary>Walks the scene loader's steps as the loading scene does, without anything to see.</summary>
public sealed class LoadingSteps : Component
{
    protected override void OnStart() => StartRoutine(Run(GetComponent<LoadingManager>()!));

    static IEnumerator Run(LoadingManager manager)
    {
        var loader = SceneLoader.Instance;
        yield return null;
        foreach (var _ in loader.EnmUnloadScene())
            yield return null;
        loader.ClearBehaviourObjectPool();
        if (loader.mPrevScene is { } old && Scenes.UnloadAsync(old) is { } unload)
            yield return unload;
        foreach (var _ in loader.EnmPreLoading())
            yield return null;
        SceneOperation? operation = null;
        // The callback fills in the operation while this routine runs, so the variable can be used
        // only after this yield; the next line then waits for the operation itself.
        yield return loader.CoLoadScene((_, _, started) => operation = started);
        yield return operation;
        Scenes.SetActive(operation!.Scene);
        if (loader.mSceneType == eSceneType.Zone)
        {
            loader.ZoneUILoad();
            loader.UIManagerInit();
            loader.PathFindManagerInit();
            loader.NodeCanvasManagerInit();
            loader.EventManagerInit();
            loader.CommonManagerInit();
        }
        else
        {
            UIManager.Instance.InitUI();
        }
        loader.LoadingSceneCompleted(manager);
    }
}
