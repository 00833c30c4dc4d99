using Engine;

namespace VYRClient;

/// <summary>
/// Opens any window and waits until it is closed. A tutorial's overlay lets the news of a reward be read and the player close what he has open
/// first, closes with the graph, and begins again when the player's death has closed it; other windows stay.
/// </summary>
public class ShowUiActionTask : ScenarioTask, UIBase.IEventObserver
{
    const string Tutorials = "Tutorial/";
    const float ReadingSeconds = 5;

    public Parameter<string> uiPrefabName = "Common/PopupSome", jsonParamStr = "";

    /// <summary>The path of another window, of which this one speaks: it waits until that is open.</summary>
    public Parameter<string> besideUi = "";
    public bool _waitTalkFinish = true;

    /// <summary>A lesson that goes on in the window to which the one before it has led.</summary>
    public bool _goesOn;

    /// <summary>It leads to an item: it waits for a free place in the backpack, and the player is told so once.</summary>
    public bool _needsSpace;

    public Parameter<float> _delayTime = 0;

    /// <summary>Shows the window that is registered for the path in place of a new one.</summary>
    public bool _reuse;

    /// <summary>Above 0: the window closes by itself after these seconds.</summary>
    public float _showTime;

    int? _uiId;
    bool? _endActionResult;
    bool _hasAskedForSpace, _isKnown;
    string _prefabPathOfUiBase = "";

    bool IsLesson => _prefabPathOfUiBase.StartsWith(Tutorials, StringComparison.Ordinal);

    bool IsBesideOpen => besideUi.Value is { Length: > 0 } other && UIManager.Instance.IsShow(other);

    bool MustWait => besideUi.Value is { Length: > 0 } && !IsBesideOpen
        || _needsSpace && !HasSpace()
        || IsLesson && TutorialUiBase.MustWait(_goesOn || IsBesideOpen);

    public void OnNotifyUIBaseEvent(UIBase otherUI, UIBase.EventType type, int arg)
    {
        if (otherUI.ID != _uiId)
            return;
        // A window that a lesson leaves to the player comes first.
        (_uiId, _isKnown) = (null, IsLesson && IsBesideOpen);
        _endActionResult = _isKnown ? null : true;
        if (arg == (int)UIBase.HideOption.NCActionTaskStopGraph)
            Agent.StopBehaviour(false);
    }

    protected override void OnExecute() =>
        (_uiId, _endActionResult, _hasAskedForSpace, _isKnown, _prefabPathOfUiBase) = (null, null, false, false, uiPrefabName.Value ?? "");

    protected override void OnUpdate()
    {
        // A death has closed the lesson, but not always the window beside it: it begins again with the next life.
        if ((_endActionResult is true || _isKnown) && IsLesson && ZonePlayer.OwnCharacter is { } own && own.GetCharacterAi().IsDead())
            (_endActionResult, _isKnown) = (null, false);
        if (_isKnown && !IsBesideOpen)
            _endActionResult = true;
        if (ElapsedTime > _delayTime.Value && _uiId is null && _endActionResult is null && !_isKnown && !MustWait)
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

    bool HasSpace()
    {
        var hasSpace = InventoryManager.instance.IsEnoughBackPackSpace();
        if (!hasSpace && !_hasAskedForSpace)
        {
            // The window that the talk has opened can be left meanwhile.
            UIManager.Instance.LockStackWhenOpenDialogAfterNPCInteraction(false);
            PopupHudMessageBox.Show(Localization.Get("Lesson_NeedsSpace"), ReadingSeconds, 0);
            _hasAskedForSpace = true;
        }
        return hasSpace;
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
        if (window is TutorialUiBase { IsKnown: true })
        {
            UIManager.Instance.DeleteUI(_uiId.Value);
            // The window that the talk has opened is the player's own now, and the story goes on once he has left it.
            UIManager.Instance.LockStackWhenOpenDialogAfterNPCInteraction(false);
            (_uiId, _isKnown) = (null, true);
            return;
        }
        window.Show(_showTime);
        if (jsonParamStr.Value is { Length: > 0 } json)
            window.SetJsonParam(json);
        UIManager.Instance.AddUIBaseEventObserver(UIBase.EventType.Hide, this);
    }
}
