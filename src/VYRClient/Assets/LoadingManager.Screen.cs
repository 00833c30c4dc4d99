/*
 * Holds the texts and progress values of the loading scene, drives the download task once a frame,
 * and asks the player questions. The setters only store values. The two message box methods are
 * coroutines: they open msgBox, which must be set, and poll a flag in each frame until a button
 * callback has raised it.
 */
using System.Collections;
using Engine;

namespace VYRClient;

/// <summary>What the loading scene shows while the steps run.</summary>
public partial class LoadingManager : IEachFrame
{
    readonly Dictionary<eLoadingProcessType, float> typeProgress = [];
    string progressText = "";

    /// <summary>The loading scene's own message box.</summary>
    public MonoMessageBox? msgBox;

    public string processText { get; private set; } = "";
    public string tipText { get; private set; } = "";

    public void EachFrame() => UpdateDownloadTask();

    public void SetProgress(eLoadingProcessType type, float value) => typeProgress[type] = value;
    public void SetProgressText(string text) => progressText = text;
    public void SetProcessText(string text) => processText = text;
    public void SetTipText(string text) => tipText = text;
    public void ShowProcessText(bool show) { }
    public void ShowDownloadingTip() { }
    public void ShowSkillPreview(bool show) { }
    public void ShowSkillPreviewButton(bool show) { }

    /// <summary>Ends when the player has answered, after the action of that answer.</summary>
    public IEnumerator ShowMessageBox(string title, string message, string ok, string cancel, Action? onOK, Action? onCancle, MonoMessageBox.OnCheckAutoClose? onCheckAutoClose)
    {
        // A flag of its own is needed because chosen stays null when the picked button has no
        // action. Cancel with a null onCancle, for example, sets answered, ends the loop and
        // invokes nothing.
        var answered = false;
        Action? chosen = null;
        msgBox!.ShowMessageBox(title, message, ok, cancel, () => Choose(onOK), () => Choose(onCancle), onCheckAutoClose);
        while (!answered)
            yield return null;
        chosen?.Invoke();

        // Only records the answer, so the action runs in this coroutine after the wait and not
        // inside the box's button callback.
        void Choose(Action? action)
        {
            answered = true;
            chosen = action;
        }
    }

    public IEnumerator ShowConfirmMessageBox(string title, string message, string confirm, Action? onConfirm, MonoMessageBox.OnCheckAutoClose? onCheckAutoClose)
    {
        var answered = false;
        msgBox!.ShowMessageBox(title, message, confirm, () => answered = true, onCheckAutoClose);
        while (!answered)
            yield return null;
        onConfirm?.Invoke();
    }

    /// <summary>Ends the steps and starts over in place.</summary>
    public void RestartApp()
    {
        // Stops the routines first, so that no step goes on while the restart takes place.
        StopAllRoutines();
        SystemManager.RestartApp();
    }
}
