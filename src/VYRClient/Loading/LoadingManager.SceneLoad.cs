using System.Collections;
using System.Diagnostics;
using Engine;

namespace VYRClient;

// The steps that unload the previous scene, open the new one and set up what it needs.
public partial class LoadingManager
{
    const float PreLoadRate = 0.2f, MapLoadRate = 0.7f, AfterLoadRate = 0.1f;

    /// <summary>Time budget for steps in each frame, in seconds.</summary>
    const double FrameBudget = 0.008;

    string sceneName = "";
    SceneOperation? sceneOperation;

    IEnumerator CoSceneLoad()
    {
        SetProgressText(step: Text(TextId.LoadingScene));
        SetProcessText(detail: "");
        SetProgress(eLoadingProcessType.SceneLoad, 0);
        yield return CoPreLoad(PreLoadRate);
        SetProgress(eLoadingProcessType.SceneLoad, PreLoadRate);
        yield return CoMapLoad(MapLoadRate);
        SetProgress(eLoadingProcessType.SceneLoad, PreLoadRate + MapLoadRate);
        yield return CoAfterLoad(AfterLoadRate);
        SetProgress(eLoadingProcessType.SceneLoad, 1);
    }

    IEnumerator CoPreLoad(float rate)
    {
        SetProcessText(detail: Text(TextId.LoadingResources));
        yield return CoRunSteps(SceneLoader.Instance.EnmPreLoading(), eLoadingProcessType.SceneLoad, rate);
        yield return null;
    }

    /// <summary>Runs as many steps in a frame as the time budget <see cref="FrameBudget"/> allows.</summary>
    IEnumerator CoRunSteps(IEnumerable<float> steps, eLoadingProcessType type, float rate)
    {
        var began = Stopwatch.GetTimestamp();
        foreach (var progress in steps)
        {
            SetProgress(type, progress * rate);
            if (!Clock.IsOverBudget(FrameBudget, began))
                continue;
            yield return null;
            began = Stopwatch.GetTimestamp();
        }
    }

    /// <summary>Opens the scene and makes it the active one. Throws if the scene cannot be opened.</summary>
    IEnumerator CoMapLoad(float rate)
    {
        SetProcessText(detail: Text(TextId.LoadingMap));
        sceneName = "";
        sceneOperation = null;
        var loader = SceneLoader.Instance;
        // Loads the scene's bundle. CbSceneOperation then sets sceneOperation.
        yield return loader.CoLoadScene(CbSceneOperation);
        while (sceneOperation is null)
        {
            if (!loader.IsSceneLoading)
                throw new InvalidOperationException($"The scene {sceneName} cannot be opened");
            yield return null;
        }
        var operation = sceneOperation;
        while (!operation.IsDone)
        {
            ShowSceneProgress(sceneName, operation.Progress);
            SetProgress(eLoadingProcessType.SceneLoad, operation.Progress * rate + PreLoadRate);
            yield return null;
        }
        if (!Scenes.SetActive(operation.Scene))
            throw new InvalidOperationException($"The scene {sceneName} did not open");
        yield return null;
    }

    /// <summary>Runs in each frame until the scene starts to open.</summary>
    void CbSceneOperation(string name, bool _, SceneOperation? operation)
    {
        sceneName = name;
        sceneOperation = operation;
        HoldSceneIfLoadingFailed();
        // Shows 0% while the scene's bundle is loading, because operation is still null then.
        if (operation is null)
            ShowSceneProgress(name, 0);
    }

    /// <summary>Keeps the new scene inactive if loading failed, because the scene could close the restart box.</summary>
    void HoldSceneIfLoadingFailed()
    {
        if (_hasFailed && sceneOperation is not null)
            sceneOperation.AllowActivation = false;
    }

    IEnumerator CoAfterLoad(float rate)
    {
        SetProcessText(detail: Text(TextId.PreparingUI));
        var loader = SceneLoader.Instance;
        switch (loader.mSceneType)
        {
            case eSceneType.Login or eSceneType.Lobby:
                UIManager.Instance.InitUI();
                AddProgress(eLoadingProcessType.SceneLoad, rate);
                yield return null;
                break;
            case eSceneType.Zone:
                // Lists the steps and their fractions of the progress. The total exceeds 1, which CoSceneLoad corrects at the end.
                (Action SetUp, float Factor)[] parts =
                [
                    (loader.ZoneUILoad, 0.1f), (loader.UIManagerInit, 0.2f), (loader.PathFindManagerInit, 0.3f),
                    (loader.GraphManagerInit, 0.4f), (loader.EventManagerInit, 0.5f), (loader.CommonManagerInit, 0.6f),
                ];
                for (var i = 0; i < parts.Length; i++)
                {
                    SetUpZone(i + 1, parts[i].SetUp, rate * parts[i].Factor);
                    yield return null;
                }
                break;
        }
    }

    /// <summary>Sets up one part of the zone. If this fails, a message box offers a restart.</summary>
    void SetUpZone(int number, Action setUp, float progress)
    {
        try
        {
            setUp();
            AddProgress(eLoadingProcessType.SceneLoad, progress);
        }
        catch (Exception error)
        {
            Log.Exception(error, this);
            ShowRestart(Localization.Get("UIConfirm")!, $"{Localization.Get("UICharacterGenErrorPopUnknownError")}({number})");
        }
    }

    IEnumerator CoUnload()
    {
        SetProgressText(step: Text(TextId.LeavingScene));
        SetProcessText(detail: "");
        SetProgress(eLoadingProcessType.Unload, 0);
        var loader = SceneLoader.Instance;
        // Unloads a zone in a single frame when the player returns to the lobby.
        if (loader is { mSceneType: eSceneType.Lobby, mPrevSceneType: eSceneType.Zone })
            loader.UnloadScene();
        else
            yield return CoRunSteps(loader.EnmUnloadScene(), eLoadingProcessType.Unload, 1);
        loader.ClearBehaviourObjectPool();
        SetProgress(eLoadingProcessType.Unload, 1);
        yield return null;
    }

    IEnumerator CoSceneUnload()
    {
        var loader = SceneLoader.Instance;
        SetProgressText(step: Text(TextId.ClosingScene));
        SetProcessText(detail: loader.mCurScene?.Name ?? "");
        SetProgress(eLoadingProcessType.SceneUnload, 0);
        while (Scenes.Active.Name != SceneLoader.cstrLoadingSceneName)
            yield return null;
        yield return null;
        var old = loader.mPrevScene;
        var name = old?.Name ?? "";
        var unload = name.Length > 0 ? Scenes.UnloadAsync(old!) : null;
        if (unload is not null)
        {
            while (!unload.IsDone)
            {
                ShowSceneProgress(name, unload.Progress);
                SetProgress(eLoadingProcessType.SceneUnload, unload.Progress);
                yield return null;
            }
        }
        yield return WaitFor(GameManager.Instance.FlushMemory(soft: false));
        ShowSceneProgress(name, 1);
        SetProgress(eLoadingProcessType.SceneUnload, 1);
        yield return null;
    }

    void ShowSceneProgress(string name, float progress) => SetProcessText(detail: $"{name} ({(int)MathF.Round(progress * 100)}%)");
}
