using Engine;

namespace VYRClient;

/// <summary>The shared box that asks the player. Showing it again replaces what it says and whom it answers.</summary>
public class PopUpMessageBox
{
    public const string Path = "Common/PopUpMessageBox";

    public enum ePopupType { Ok, OkCancel }

    public enum ePopupResult { Ok, Cancel }

    public delegate void ResultDelegate(ePopupResult result, object? obj);

    const float NoInputSeconds = 60;

    Action? _backAction;
    Routine? _countdown;

    public static PopUpMessageBox Shared { get; } = new();

    public string Title { get; private set; } = "";
    public string Message { get; private set; } = "";
    public ePopupType Type { get; private set; }
    public ResultDelegate? OnResult { get; private set; }

    public static PopUpMessageBox Show(string title, string msg, ePopupType popupType, ResultDelegate? resultCallBack = null)
    {
        Shared.Title = title;
        Shared.Message = msg;
        Shared.Type = popupType;
        Shared.OnResult = resultCallBack;
        Shared._backAction = null;
        Shared._countdown?.Stop();
        UIManager.Instance.SetShown(Path, true);
        return Shared;
    }

    /// <summary>The one button means Cancel; without an answer for a minute the box answers Ok.</summary>
    public static PopUpMessageBox ShowGoToLoginByNoInputTimeOut(string title, string msg, ResultDelegate resultCallBack)
    {
        var box = Show(title, msg, ePopupType.Ok, resultCallBack);
        box._countdown = UIManager.Instance.StartRoutine(CoroutineUtil.DelayRoutine(NoInputSeconds, () => box.Answer(ePopupResult.Ok)));
        return box;
    }

    /// <summary>What the back key does while the box is shown.</summary>
    public void SetActionWhenBackBtn(Action? action) => _backAction = action;

    /// <summary>The player presses a button.</summary>
    public void Answer(ePopupResult result)
    {
        _countdown?.Stop();
        UIManager.Instance.SetShown(Path, false);
        OnResult?.Invoke(result, null);
    }

    public void OnStackBackBtn()
    {
        UIManager.Instance.SetShown(Path, false);
        _backAction?.Invoke();
    }
}
