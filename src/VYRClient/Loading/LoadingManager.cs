using System.Collections;
using System.Diagnostics;
using Engine;

namespace VYRClient;

/// <summary>Runs the queued steps of the loading scene, which start the game or change scenes.</summary>
public partial class LoadingManager : Component, IEachFrame
{
    /// <summary>Whether the loading scene has opened since the game was started or last restarted.</summary>
    public static bool initLoadingManager;

    static readonly VYRPlatformPrintLog PlatformLog = GameLog.LogEx;

    readonly Queue<eLoadingProcessType> processQueue = new();
    int totalProcessCount;
    Coroutine? coLoadingProcess;
    bool _hasFailed;

    /// <summary>The loading scene's own message box.</summary>
    public MonoMessageBox? msgBox;

    public static bool IsShow => Scenes.Find<LoadingManager>() != null;

    public void EachFrame() => UpdateDownloadTask();

    public void AddProcess(eLoadingProcessType type) => processQueue.Enqueue(type);

    public void StartLoadingProcess()
    {
        coLoadingProcess?.Stop();
        // Resets coLoadingProcess, because the first step starts the moving dots only if it is null.
        coLoadingProcess = null;
        totalProcessCount = processQueue.Count;
        coLoadingProcess = StartCoroutine(CoLoadingProcess());
    }

    /// <summary>Whether the message box of the loading scene is open.</summary>
    public static bool IsAsking => Scenes.Find<LoadingManager>() is { msgBox: { } box } && box.Object.Active;

    /// <summary>Whether the loading scene covers the message boxes of the game's UI.</summary>
    public static bool CoversBoxes => IsShow && !SceneLoader.IsEndingUnloadLoadingScene;

    /// <summary>Shows a restart box in the loading scene. False if the loading scene is not open.</summary>
    public static bool TryShowRestartAppPopup()
    {
        var manager = Scenes.Find<LoadingManager>();
        if (manager == null)
            return false;
        manager.ShowRestartAppPopup();
        return true;
    }

    public void ShowRestartAppPopup() => ShowRestart(Localization.Get("UIConfirm")!, NetworkManager.RestartAppPopupMsg);

    public static void ShowRestartAppPopup(string title, string body)
    {
        var manager = Scenes.Find<LoadingManager>();
        if (manager != null)
            manager.ShowRestart(title, body);
    }

    /// <summary>Shows a question in the message box of the loading scene.</summary>
    public static void Ask(string title, string body, MonoMessageBox.OnButtonCallback onOk, MonoMessageBox.OnButtonCallback onCancel)
    {
        if (Scenes.Find<LoadingManager>() is { msgBox: { } box })
            box.ShowMessageBox(title, body, Localization.Get("UIConfirm")!, Localization.Get("UICancel")!, onOk, onCancel, onCheckAutoClose: null);
    }

    /// <summary>Stops all steps and downloads, and restarts the game without ending the program.</summary>
    public void RestartApp()
    {
        StopAllCoroutines();
        DropDownloads();
        SystemManager.RestartApp();
    }

    protected override void OnWake()
    {
        LoadFirstTexts();
        ChangeAllLabelFont_LoadingScene();
        ResetScreen();
        processQueue.Clear();
        coLoadingProcess?.Stop();
        var hasRunBefore = initLoadingManager;
        if (hasRunBefore)
        {
            AddProcess(eLoadingProcessType.Unload);
            AddProcess(eLoadingProcessType.SceneUnload);
            AddProcess(eLoadingProcessType.SceneLoad);
            typeProgressRate = null;
            return;
        }
        PlatformManager.Instance.Initialize();
        PlatformManager.Instance.SetLogger(PlatformLog);
        AddProcess(eLoadingProcessType.DownloadAssetBundle);
        AddProcess(eLoadingProcessType.DataLoad);
        AddProcess(eLoadingProcessType.SceneLoad);
        typeProgressRate = FirstRunRates;
        initLoadingManager = true;
    }

    protected override void OnStart() => StartLoadingProcess();

    /// <summary>Shows a box whose only button restarts the game, and stops the loading after the current step.</summary>
    void ShowRestart(string title, string body)
    {
        _hasFailed = true;
        HoldSceneIfLoadingFailed();
        if (msgBox != null)
            msgBox.ShowMessageBox(title, body, Localization.Get("UIConfirm")!, RestartApp, onCheckAutoClose: null);
    }

    IEnumerator CoLoadingProcess()
    {
        yield return RunStep("Start", CoStart());
        while (!_hasFailed && processQueue.TryDequeue(out var type))
            yield return RunStep(type.ToString(), MakeStep(type));
        // Closes the loading scene after success. After a failure, it stays open to show the restart box.
        if (!_hasFailed)
            yield return RunStep("Finish", CoFinish());
    }

    IEnumerator MakeStep(eLoadingProcessType type) => type switch
    {
        eLoadingProcessType.Unload => CoUnload(),
        eLoadingProcessType.DownloadAssetBundle => CoDownloadAssetBundle_New(),
        eLoadingProcessType.SceneUnload => CoSceneUnload(),
        eLoadingProcessType.SceneLoad => CoSceneLoad(),
        eLoadingProcessType.DataLoad => CoDataLoad(),
        _ => throw new ArgumentOutOfRangeException(nameof(type), type, "no such step"),
    };

    /// <summary>Runs a step. Shows the restart box if the step has failed.</summary>
    IEnumerator RunStep(string name, IEnumerator step)
    {
        var began = Stopwatch.GetTimestamp();
        var run = StartCoroutine(step);
        yield return run;
        if (run is { HasFailed: false })
        {
            Log.Info($"Loading: {name} took {Stopwatch.GetElapsedTime(began).TotalMilliseconds:0} ms");
            yield break;
        }
        // Shows only the restart box, because the exception is already logged.
        ShowRestartAppPopup();
    }

    /// <summary>Waits for another coroutine, and throws if it has failed, so that the calling step fails too.</summary>
    static IEnumerator WaitFor(Coroutine? work)
    {
        yield return work;
        if (work is { HasFailed: true })
            throw new InvalidOperationException("The work that this step waited for has failed");
    }

    IEnumerator CoStart()
    {
        StartUI();
        if (SceneLoader.IsInstall && SceneLoader.Instance.loadingData is { } record)
            ShowLoadingTip(record);
        yield return null;
    }

    /// <summary>Notifies the scene loader, and waits until the loading scene begins to close.</summary>
    IEnumerator CoFinish()
    {
        const float secondsPerPercent = 2;
        SetProgressText(step: Text(TextId.Finishing));
        SetProgressBar(StepsShare);
        yield return null;
        SceneLoader.Instance.LoadingSceneCompleted(this);
        float timer = 0, shown = 0.96f;
        SetProgressBar(shown);
        yield return null;
        // Moves the progress bar on slowly, so that the game does not look frozen.
        while (!SceneLoader.IsEndingUnloadLoadingScene)
        {
            timer += Clock.Delta;
            if (timer > secondsPerPercent)
            {
                shown += 0.01f;
                SetProgressBar(Math.Min(shown, 0.99f));
                timer = 0;
            }
            yield return null;
        }
        SetProgressBar(0.99f);
        yield return null;
        GameManager.Collect();
        yield return null;
        EndUI();
    }

    /// <summary>Does nothing: the loading scene has no log of its own.</summary>
    [PublicAPI] public void PrintLog(object message) { }
    [PublicAPI] public void PrintLogWarning(object message) { }
    [PublicAPI] public void PrintLogError(object message) { }
    [PublicAPI] public static void PrintLog(string message) { }
}
