using System.Collections;
using System.Diagnostics;
using Engine;

namespace VYRClient;

/// <summary>
/// Runs the loading scene: a queue of steps, one after the other. The first run of the program brings the content up to date,
/// reads the tables and opens the first scene; each later run leads from one scene to the next.
/// </summary>
public partial class LoadingManager : Component, IEachFrame
{
    /// <summary>False until the first run of the program, or after a restart in place, has begun.</summary>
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
        coLoadingProcess = null;
        totalProcessCount = processQueue.Count;
        coLoadingProcess = StartCoroutine(CoLoadingProcess());
    }

    /// <summary>The loading scene's own box is open.</summary>
    public static bool IsAsking => Scenes.Find<LoadingManager>() is { msgBox: { } box } && box.Object.Active;

    /// <summary>The loading scene's own box covers every other, until the scene is on its way out.</summary>
    public static bool CoversBoxes => IsShow && !SceneLoader.IsEndingUnloadLoadingScene;

    /// <summary>Shows the loading scene's own restart box, if there is one to show it.</summary>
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

    /// <summary>A question in the loading scene's own box.</summary>
    public static void Ask(string title, string body, MonoMessageBox.OnButtonCallback onOk, MonoMessageBox.OnButtonCallback onCancel)
    {
        if (Scenes.Find<LoadingManager>() is { msgBox: { } box })
            box.ShowMessageBox(title, body, Localization.Get("UIConfirm")!, Localization.Get("UICancel")!, onOk, onCancel, null);
    }

    /// <summary>Ends the steps and starts over in place.</summary>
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
        if (initLoadingManager)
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

    /// <summary>The only way on is a restart, so the loading ends with the step that runs.</summary>
    void ShowRestart(string title, string body)
    {
        _hasFailed = true;
        HoldScene();
        if (msgBox != null)
            msgBox.ShowMessageBox(title, body, Localization.Get("UIConfirm")!, RestartApp, null);
    }

    IEnumerator CoLoadingProcess()
    {
        yield return Watch("Start", CoStart());
        while (!_hasFailed && processQueue.TryDequeue(out var type))
            yield return Watch(type.ToString(), MakeStep(type));
        // After a failure the loading scene stays: it holds the box that tells of it.
        if (!_hasFailed)
            yield return Watch("Finish", CoFinish());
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

    /// <summary>Runs a step to its end. One that throws, which its coroutine logs, leads to the restart box.</summary>
    IEnumerator Watch(string name, IEnumerator step)
    {
        var began = Stopwatch.GetTimestamp();
        var run = StartCoroutine(step);
        yield return run;
        if (run is { HasFailed: false })
        {
            Log.Info($"Loading: {name} took {Stopwatch.GetElapsedTime(began).TotalMilliseconds:0} ms");
            yield break;
        }
        ShowRestartAppPopup();
    }

    /// <summary>Waits for work that runs elsewhere; its failure is the step's own.</summary>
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

    /// <summary>Hands over to the scene loader, which takes the loading scene away when the new scene can be seen.</summary>
    IEnumerator CoFinish()
    {
        const float patience = 2;
        SetProgressText(Text(30));
        SetProgressBar(0.95f);
        yield return null;
        SceneLoader.Instance.LoadingSceneCompleted(this);
        SetProgressBar(0.96f);
        float timer = 0, shown = 0.96f;
        yield return null;
        while (!SceneLoader.IsEndingUnloadLoadingScene)
        {
            timer += Clock.Delta;
            if (timer > patience)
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

    /// <summary>Hooks for a log of the loading scene's own, which nobody keeps.</summary>
    public void PrintLog(object message) { }
    public void PrintLogWarning(object message) { }
    public void PrintLogError(object message) { }
    public static void PrintLog(string message) { }
}
