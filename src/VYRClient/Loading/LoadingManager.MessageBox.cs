using System.Collections;

namespace VYRClient;

// Shows message boxes, and waits until the player presses a button or Escape.
public partial class LoadingManager
{
    /// <summary>Shows a question. Escape runs <paramref name="onCancle"/>, but leaves the box open.</summary>
    public IEnumerator ShowMessageBox(string title, string message, string ok, string cancel,
        Action? onOK, Action? onCancle, MonoMessageBox.OnCheckAutoClose? onCheckAutoClose)
    {
        var answered = false;
        Action? chosen = null;
        msgBox!.ShowMessageBox(title, message, ok, cancel, () => Choose(onOK), () => Choose(onCancle), onCheckAutoClose);
        while (!answered)
            yield return null;
        chosen?.Invoke();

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
}
