using Engine;

namespace VYRClient;

/// <summary>Opens a window by its path, and may wait until the window closes.</summary>
public class ShowUiActionTask : ScenarioTask, UIBase.IEventObserver
{
    public Parameter<string> uiPrefabName = "Common/PopupSome", jsonParamStr = "";
    public bool _waitTalkFinish = true;
    public Parameter<float> _delayTime = 0;

    /// <summary>Whether to show an existing window of this path instead of a new one.</summary>
    public bool _reuse;

    /// <summary>Seconds after which the window closes by itself; 0 for never.</summary>
    public float _showTime;

    int? _uiId;
    /// <summary>Result with which the next update ends the task; null while the task goes on.</summary>
    bool? _endActionResult;
    string _prefabPathOfUiBase = "";

    public void OnNotifyUIBaseEvent(UIBase otherUI, UIBase.EventType type, int arg)
    {
        // Skips the other windows, because an observer receives the Hide events of all windows.
        if (otherUI.ID != _uiId)
            return;
        _uiId = null;
        _endActionResult = true;
        if (arg == (int)UIBase.HideOption.NCActionTaskStopGraph)
            Agent.StopBehaviour(success: false);
    }

    protected override void OnExecute()
    {
        _uiId = null;
        _endActionResult = null;
        _prefabPathOfUiBase = uiPrefabName.Value ?? "";
    }

    protected override void OnUpdate()
    {
        if (ElapsedTime > _delayTime.Value && _uiId is null && _endActionResult is null)
        {
            Open();
            if (!_waitTalkFinish)
                _endActionResult = true;
        }
        if (_endActionResult is { } result)
            EndAction(result);
    }

    protected override void OnStop()
    {
        if (UIManager.IsInstall)
            UIManager.Instance.RemoveUIBaseEventObserver(this);
    }

    protected override void OnGraphFinish(bool success)
    {
        if (_uiId is { } uiId && UIManager.GetUI(uiId) is TutorialUiBase { IsShow: true } overlay)
            overlay.OnGraphFinish(success);
    }

    void Open()
    {
        _uiId = _reuse ? UIManager.Instance.ShowUI(_prefabPathOfUiBase, _showTime) : UIManager.Instance.CreateUI(_prefabPathOfUiBase);
        var window = UIManager.GetUI(_uiId.Value);
        if (window == null)
        {
            _endActionResult = false;
            return;
        }
        // Shows the window, because CreateUI leaves it hidden.
        window.Show(_showTime);
        if (jsonParamStr.Value is { Length: > 0 } json)
            window.SetJsonParam(json);
        UIManager.Instance.AddUIBaseEventObserver(UIBase.EventType.Hide, this);
    }
}
