using System.Collections;
using System.Numerics;
using Engine;

namespace VYRClient;

/// <summary>
/// A window, popup, widget or card of the UI: an instance of a template whose children it reaches by their keys.
/// The manager makes and registers it.
/// </summary>
public abstract partial class UIBase : Component, IUIBase, UIBase.IEventObserver
{
    /// <summary>What observers are told of.</summary>
    public enum EventType { Show, Hide }

    /// <summary>What the observers of the next hiding are told with it.</summary>
    public enum HideOption { None, NCActionTaskStopGraph }

    public interface IEventObserver
    {
        void OnNotifyUIBaseEvent(UIBase otherUI, EventType type, int arg);
    }

    protected UIType uiType = UIType.__MAX__;
    protected float autoCloseTime;
    protected bool bShow;
    protected int mID;
    protected string mName = "";
    protected bool bLock;
    protected bool isCanBackBtn;
    protected bool bShift;

    /// <summary>False until the first initialisation is done: until then the engine's hooks do not reach the window's own.</summary>
    bool initUI;
    Coroutine? coAutoClose;
    Vector3? shiftShowPos;
    HideOption _instantHideArg;

    public event Action? onShowEvent;
    public event Action? onHideEvent;
    public event Action? onDeleteEvent;

    /// <summary>The key under which the manager knows the window.</summary>
    public virtual int ID => mID;
    public new virtual string Name => mName;
    public UIType vyrUIType => uiType;

    /// <summary>No other window was made from the same template so far.</summary>
    public bool IsOnlyOne { get; set; }

    /// <summary>Follows <see cref="Show()"/> and <see cref="Hide"/> only, not the object's activity.</summary>
    public bool IsShow => bShow;
    public bool IsLock => bLock;
    public bool IsShiftUI => bShift;
    public bool IsCanBackBtn { set => isCanBackBtn = value; }

    /// <summary>
    /// False has the back key put this window back on the stack without showing it again: what only lay under a popup keeps its page,
    /// choice and place in the list. It must then follow every change by itself.
    /// </summary>
    public bool isCallShowForNextUIWhenProcessBackBtn { get; set; }

    public void SetLock(bool isLock) => bLock = isLock;

    /// <summary>Runs <see cref="OnInit"/> again, to empty a card.</summary>
    public virtual void Init()
    {
        OnInitPre();
        OnInit();
    }

    /// <summary>The first initialisation, by the manager: the children make themselves known, then the window sets itself up.</summary>
    public virtual void Init(int uiID, string uiName)
    {
        OnInitPre();
        initUI = false;
        bLock = false;
        mID = uiID;
        mName = uiName;
        autoCloseTime = 0;
        foreach (var child in Object.AllInChildren<UIEventObject>(true))
            child.Init();
        OnInit();
        initUI = true;
        OnEnableUI();
    }

    public virtual void Show()
    {
        if (uiType == UIType.Window)
            UIManager.Instance.AllHide(UIType.Window, this, exceptTypes: null);
        bShow = true;
        if (bShift)
        {
            ShiftShow();
        }
        else
        {
            RestoreShownPosition();
            if (!Object.ActiveInHierarchy)
                Object.SetActive(true);
        }
        if (isCanBackBtn)
            UIManager.Instance.PushStack(ID);
        onShowEvent?.Invoke();
        UIManager.Instance.NotifyUIBaseEvent(EventType.Show, this, 0);
        Refresh();
    }

    /// <summary>Waits in the popup queue for its turn.</summary>
    public virtual void Show(int popupQueueType) => UIPopupQueue.Instance.Push((UIPopupQueue.ePopupQueueType)popupQueueType, this);

    /// <summary>Hides the window again after so many seconds; 0 leaves it.</summary>
    public virtual void Show(float seconds)
    {
        Show();
        if (seconds > 0)
            StartAutoClose(seconds);
    }

    public virtual void Hide()
    {
        if (!UIManager.IsInstall)
            return;
        var manager = UIManager.Instance;
        if (bShow && Object.ActiveInHierarchy)
            PlayCloseSound();
        bShow = false;
        onHideEvent?.Invoke();
        if (bShift)
            ShiftHide();
        else
            Object.SetActive(false);
        StopAutoClose();
        manager.NotifyUIBaseEvent(EventType.Hide, this, (int)_instantHideArg);
        _instantHideArg = HideOption.None;
        if (isCanBackBtn)
        {
            // Only a window that gave way to another comes back when that one goes.
            if (uiType != UIType.Window)
                manager.RemoveStack(ID);
            manager.HideStack(ID);
        }
        if (manager.isLockWhenOpenDialogAfterNPCInteraction)
            manager.LockStackWhenOpenDialogAfterNPCInteraction(false);
        UIManager.OnHide(this);
    }

    /// <summary>The manager's way to delete the window; others call <see cref="UIManager.DeleteUI(int)"/>.</summary>
    public virtual void _Delete()
    {
        if (bShift)
        {
            if (shiftShowPos is { } position)
                Transform.Position = position;
            bShift = false;
        }
        onDeleteEvent?.Invoke();
        Delete();
    }

    public void StartAutoClose(float seconds)
    {
        if (coAutoClose is null && IsActiveAndEnabled)
            coAutoClose = StartCoroutine(CoAutoClose(seconds));
    }

    public void StopAutoClose()
    {
        coAutoClose?.Stop();
        coAutoClose = null;
    }

    /// <summary>A window in shift mode is moved out of sight and back instead of being switched off and on.</summary>
    public virtual void SetShift(bool isShift)
    {
        if (bShift == isShift)
            return;
        bShift = isShift;
        if (isShift)
        {
            if (bShow)
                ShiftShow();
            else
                ShiftHide();
        }
        else if (bShow)
        {
            RestoreShownPosition();
            Show();
        }
        else
        {
            Hide();
        }
    }

    public virtual void SetInstantHideOption(HideOption option) => _instantHideArg = option;

    public void HideByAlpha(bool isHide)
    {
        if (_rootUIWidget != null)
            _rootUIWidget.Alpha = isHide ? 0 : 1;
    }

    /// <summary>The window's own set-up.</summary>
    protected virtual void OnInit() { }

    /// <summary>Shows the present state of what the window is about.</summary>
    public virtual void Refresh() { }

    /// <summary>Handles what the children tell.</summary>
    public virtual void OnUIEvent(string key, UIEventType type, UIEventObject uiEvent) { }

    public virtual void OnNotifyUIBaseEvent(UIBase otherUI, EventType type, int arg) { }

    /// <summary>The back key reached the window. Setting the argument to false keeps it shown.</summary>
    public virtual void OnStackBackBtn(ref bool isPopStack) { }

    /// <summary>Takes the parameters that scripted events hand over.</summary>
    public virtual void SetJsonParam(string json) { }

    public virtual void OnEnableUI() => PlayOpenSound(isForce: false);
    public virtual void OnDisableUI() { }
    public virtual void Lock(bool isLock) { }

    /// <summary>Runs at the end of the deletion.</summary>
    public virtual void Delete() { }

    /// <summary>Runs after the window was hidden because its time was up.</summary>
    protected virtual void OnAutoClose() { }

    void OnInitPre()
    {
        _orgDepth = 0;
        isCallShowForNextUIWhenProcessBackBtn = true;
        if (_rootUIWidget == null)
            _rootUIWidget = GetComponent<Widget>();
        if (_rootUIWidget != null)
            _orgDepth = _rootUIWidget.Depth;
        HideByAlpha(false);
    }

    protected override void OnEnabled()
    {
        if (initUI)
            OnEnableUI();
    }

    protected override void OnDisabled()
    {
        // Timers end with the object's activity: their handles must not keep the next ones from starting.
        coAutoClose = null;
        coVisibleTimeUI = null;
        if (initUI)
            OnDisableUI();
    }

    IEnumerator CoAutoClose(float seconds)
    {
        yield return Waiters.Seconds(seconds);
        coAutoClose = null;
        Hide();
        OnAutoClose();
    }

    void ShiftShow()
    {
        shiftShowPos ??= Transform.Position;
        if (!Object.Active)
            Object.SetActive(true);
        RestoreShownPosition();
    }

    /// <summary>Out of sight it did not follow the screen's size.</summary>
    void RestoreShownPosition()
    {
        if (shiftShowPos is not { } position)
            return;
        Transform.Position = position;
        if (_rootUIWidget != null)
            _rootUIWidget.UpdateAnchors();
    }

    /// <summary>The world's origin lies out of the UI camera's sight.</summary>
    protected void ShiftHide()
    {
        shiftShowPos ??= Transform.Position;
        if (!Object.Active)
            Object.SetActive(true);
        if (_rootUIWidget == null)
        {
            Transform.Position = Vector3.Zero;
            return;
        }
        var left = _rootUIWidget.LeftAnchor.Target;
        var right = _rootUIWidget.RightAnchor.Target;
        var bottom = _rootUIWidget.BottomAnchor.Target;
        var top = _rootUIWidget.TopAnchor.Target;
        _rootUIWidget.AnchorTo(null);
        Transform.Position = Vector3.Zero;
        _rootUIWidget.LeftAnchor.Target = left;
        _rootUIWidget.RightAnchor.Target = right;
        _rootUIWidget.BottomAnchor.Target = bottom;
        _rootUIWidget.TopAnchor.Target = top;
    }
}
