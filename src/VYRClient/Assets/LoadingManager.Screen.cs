using System.Collections;
using Engine;

namespace VYRClient;

/// <summary>What the loading scene shows while the steps run.</summary>
public partial class LoadingManager : IEachFrame
{
    readonly Dictionary<eLoadingProcessType, float> typeProgress = [];
    string progressText = "";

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

    /// <summary>Ends when the player has answered.</summary>
    public IEnumerator ShowMessageBox(string title, string message, string ok, string cancel, Action onOk, Action onCancel, Func<bool>? autoClose)
    {
        Action? chosen = null;
        PopUpMessageBox.Show(title, message, PopUpMessageBox.ePopupType.OkCancel, (result, _) => chosen = result == PopUpMessageBox.ePopupResult.Ok ? onOk : onCancel);
        while (chosen is null)
            yield return null;
        chosen();
    }

    public IEnumerator ShowConfirmMessageBox(string title, string message, string confirm, Action onConfirm, Func<bool>? autoClose)
    {
        var answered = false;
        PopUpMessageBox.Show(title, message, PopUpMessageBox.ePopupType.Ok, (_, _) => answered = true);
        while (!answered)
            yield return null;
        onConfirm();
    }

    public void RestartApp()
    {
        StopAllRoutines();
        SystemManager.RestartApp();
    }
}
