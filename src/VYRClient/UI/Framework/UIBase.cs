using System.Collections;
using System.Numerics;
using Engine;

namespace VYRClient;

/// <summary>A window, popup, widget or card of the UI. <see cref="UIManager"/> creates it from a template.</summary>
public abstract partial class UIBase : Component, IUIBase, UIBase.IEventObserver
{
    /// <summary>Window events that <see cref="IEventObserver"/> receives.</summary>
    public enum EventType { Show, Hide }

    /// <summary>Tells observers of <see cref="EventType.Hide"/> whether to stop the scripted event graph that has opened the window.</summary>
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

    /// <summary>Whether <see cref="Init(int, string)"/> has run, but <see cref="PushPool"/> has not. If false, OnEnableUI and OnDisableUI do not run.</summary>
    bool initUI;
    Coroutine? coAutoClose;
    Vector3? shiftShowPos;
    HideOption _instantHideArg;

    public event Action? onShowEvent;
    public event Action? onHideEvent;
    public event Action? onDeleteEvent;

    /// <summary>Id of the window in <see cref="UIManager"/>.</summary>
    public virtual int ID => mID;
    public new virtual string Name => mName;
    public UIType vyrUIType => uiType;

    /// <summary>Whether this is the only window of its template. May be wrong after windows were deleted.</summary>
    public bool IsOnlyOne { get; set; }

    /// <summary>Whether <see cref="Show()"/> was called after the last <see cref="Hide"/>. Activating or deactivating the object does not change it.</summary>
    public bool IsShow => bShow;
    public bool IsLock => bLock;
    public bool IsShiftUI => bShift;
    public bool IsCanBackBtn { set => isCanBackBtn = value; }

    /// <summary>Whether <see cref="Show()"/> runs again when the back key closes the window above. Show always runs for a hidden window.</summary>
    public bool isCallShowForNextUIWhenProcessBackBtn { get; set; }

    [PublicAPI] public void SetLock(bool isLock) => bLock = isLock;

    /// <summary>Runs <see cref="OnInit"/> again, for example to empty a card.</summary>
    public virtual void Init()
    {
        OnInitPre();
        OnInit();
    }

    /// <summary>First initialisation, called by <see cref="UIManager"/>. Registers the children, then runs <see cref="OnInit"/>.</summary>
    public virtual void Init(int uiID, string uiName)
    {
        OnInitPre();
        initUI = false;
        bLock = false;
        mID = uiID;
        mName = uiName;
        autoCloseTime = 0;
        foreach (var child in Object.AllInChildren<UIEventObject>(inactiveToo: true))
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
        // Moves the window back into view in shift mode, which keeps hidden windows active.
        if (bShift)
        {
            MoveIntoView();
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
        UIManager.Instance.NotifyUIBaseEvent(EventType.Show, this, arg: 0);
        Refresh();
    }

    /// <summary>Adds the window to <see cref="UIPopupQueue"/>, which shows it in its turn.</summary>
    public virtual void Show(int popupQueueType) => UIPopupQueue.Instance.Push((UIPopupQueue.ePopupQueueType)popupQueueType, this);

    /// <summary>Shows the window, and hides it after <paramref name="seconds"/>; 0 for no limit. A running timer is kept.</summary>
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
        // Moves the window out of view in shift mode, instead of deactivating it.
        if (bShift)
            MoveOutOfView();
        else
            Object.SetActive(false);
        StopAutoClose();
        // Notifies observers that the window is hidden, and whether to stop the scripted event graph that opened it.
        manager.NotifyUIBaseEvent(EventType.Hide, this, (int)_instantHideArg);
        _instantHideArg = HideOption.None;
        if (isCanBackBtn)
        {
            // Removes the window from the back stack, except a UIWindow, to which the back key can return.
            if (uiType != UIType.Window)
                manager.RemoveStack(ID);
            // If this window owns the top bar, hides the bar and removes the window from the back stack.
            manager.HideStack(ID);
        }
        // Hiding any window unlocks the back key after an NPC interaction has locked it.
        if (manager.isLockWhenOpenDialogAfterNPCInteraction)
            manager.LockStackWhenOpenDialogAfterNPCInteraction(false);
        UIManager.OnHide(this);
    }

    /// <summary>Runs when the window is deleted. To delete a window, call <see cref="UIManager.DeleteUI(int)"/> instead.</summary>
    public virtual void _Delete()
    {
        // Restores the window's position, because Hide may have moved it out of view.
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
        // Starts a timer, unless one is already running.
        if (coAutoClose is null && IsActiveAndEnabled)
            coAutoClose = StartCoroutine(CoAutoClose(seconds));
    }

    public void StopAutoClose()
    {
        coAutoClose?.Stop();
        coAutoClose = null;
    }

    /// <summary>Sets whether hiding the window moves it out of view instead of deactivating it. Switching this off also runs Show or Hide.</summary>
    public virtual void SetShift(bool isShift)
    {
        if (bShift == isShift)
            return;
        bShift = isShift;
        if (isShift)
        {
            if (bShow)
                MoveIntoView();
            else
                MoveOutOfView();
        }
        else if (bShow)
        {
            RestoreShownPosition();
            Show();
        }
        else
        {
            // Deactivates the object, which was only out of view until now.
            Hide();
        }
    }

    public virtual void SetInstantHideOption(HideOption option) => _instantHideArg = option;

    public void HideByAlpha(bool isHide)
    {
        if (_rootUIWidget != null)
            _rootUIWidget.Alpha = isHide ? 0 : 1;
    }

    /// <summary>Sets the window up. Runs again when the window is reset for reuse.</summary>
    protected virtual void OnInit() { }

    /// <summary>Updates the window's contents. Also runs at each <see cref="Show()"/>.</summary>
    public virtual void Refresh() { }

    /// <summary>Handles an event of a child, such as a click.</summary>
    public virtual void OnUIEvent(string key, UIEventType type, UIEventObject uiEvent) { }

    public virtual void OnNotifyUIBaseEvent(UIBase otherUI, EventType type, int arg) { }

    /// <summary>Runs before the back key or a back button closes the window.</summary>
    /// <param name="isPopStack">set to false to keep the window open</param>
    public virtual void OnStackBackBtn(ref bool isPopStack) { }

    /// <summary>Receives the parameters of the scripted event that opens the window.</summary>
    public virtual void SetJsonParam(string json) { }

    public virtual void OnEnableUI() => PlayOpenSound(isForce: false);
    public virtual void OnDisableUI() { }
    public virtual void Lock(bool isLock) { }

    /// <summary>Runs when the window is deleted, before its object is destroyed.</summary>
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
        // Forgets the coroutines, because deactivating the window has stopped them.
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

    /// <summary>Moves the window back to its stored position. If none is stored yet, stores the current one.</summary>
    void MoveIntoView()
    {
        shiftShowPos ??= Transform.Position;
        if (!Object.Active)
            Object.SetActive(true);
        RestoreShownPosition();
    }

    /// <summary>Moves the window back into view. Updates its anchors, because the screen may have been resized meanwhile.</summary>
    void RestoreShownPosition()
    {
        if (shiftShowPos is not { } position)
            return;
        Transform.Position = position;
        if (_rootUIWidget != null)
            _rootUIWidget.UpdateAnchors();
    }

    /// <summary>Moves the window to the world's origin, which the UI camera does not see.</summary>
    protected void MoveOutOfView()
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
        // Detaches the anchors during the move. They are restored below, because RestoreShownPosition uses them.
        _rootUIWidget.AnchorTo(null);
        Transform.Position = Vector3.Zero;
        _rootUIWidget.LeftAnchor.Target = left;
        _rootUIWidget.RightAnchor.Target = right;
        _rootUIWidget.BottomAnchor.Target = bottom;
        _rootUIWidget.TopAnchor.Target = top;
    }
}
