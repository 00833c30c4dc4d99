namespace VYRClient;

public partial class UIManager
{
    /// <summary>Windows that <see cref="AllHide"/> made transparent, to be shown again.</summary>
    public sealed class UIReShowing
    {
        /// <summary>Window classes that become transparent instead of being hidden.</summary>
        public readonly List<Type> explicitRecoveryShowingUITypesOnAllHiding = [.. OnlyFaded];

        readonly List<WeakReference<UIBase>> _forRecoveryShowingUIs = [];
        WeakReference<UIBase>? _allHidingCallerUI;

        public IReadOnlyList<WeakReference<UIBase>> forRecoveryShowingUIs => _forRecoveryShowingUIs;

        /// <summary>The window that last hid the others; null if there is none, or if it was destroyed.</summary>
        public UIBase? allHidingCallerUI
        {
            get => _allHidingCallerUI is not null && _allHidingCallerUI.TryGetTarget(out var ui) && ui != null ? ui : null;
            set => _allHidingCallerUI = value == null ? null : new(value);
        }

        public void Add(UIBase ui)
        {
            if (!_forRecoveryShowingUIs.Exists(reference => reference.TryGetTarget(out var known) && ReferenceEquals(known, ui)))
                _forRecoveryShowingUIs.Add(new(ui));
        }

        public void Clear()
        {
            _allHidingCallerUI = null;
            _forRecoveryShowingUIs.Clear();
        }
    }

    readonly UIReShowing _uiReShowing = new();

    /// <summary>Shows the window of a template. Creates it if there is none.</summary>
    /// <param name="showTimeSec">seconds after which the window is hidden again; 0 for no limit</param>
    /// <returns>its id; 0 if it can't be created</returns>
    public int ShowUI(string path, float showTimeSec = 0)
    {
        var ui = GetUI(path);
        if (ui == null)
            ui = CreateUI(path, parent: null, className: null, init: true);
        if (ui == null)
            return 0;
        if (showTimeSec > 0)
            ui.Show(showTimeSec);
        else
            ui.Show();
        return ui.ID;
    }

    /// <summary>Adds a window to <see cref="UIPopupQueue"/>, which shows popups one after the other.</summary>
    [PublicAPI]
    public UIBase? ShowUI(string path, int popupQueueType)
    {
        var ui = GetUI(path);
        if (ui == null)
        {
            ui = CreateUI(path, parent: null, className: null, init: true);
            if (ui == null)
                return null;
            ui.Hide();
        }
        ui.Show(popupQueueType);
        return ui;
    }

    /// <summary>Shows the template's window. Creates one if it is missing, or if <paramref name="ignoreUIDList"/> contains its id.</summary>
    public T? ShowUI<T>(string path, HashSet<int>? ignoreUIDList = null) where T : UIBase
    {
        var ui = _GetUI(path, ignoreUIDList);
        if (ui == null)
            ui = CreateUI(path, parent: null, typeof(T).Name, init: true);
        if (ui == null)
            return null;
        ui.Show();
        return ui as T;
    }

    public void HideUI(int id)
    {
        var ui = GetUI(id);
        if (ui != null)
            ui.Hide();
    }

    public int HideUI(string path)
    {
        var ui = GetUI(path);
        if (ui == null)
            return 0;
        ui.Hide();
        return ui.ID;
    }

    public int RefreshUI(string path)
    {
        var ui = GetUI(path);
        if (ui == null)
            return 0;
        ui.Refresh();
        return ui.ID;
    }

    /// <summary>Hides all windows of a type, except message boxes that require an answer. Some only become transparent.</summary>
    /// <param name="fromUI">window that stays shown, usually because it is opening</param>
    /// <param name="exceptTypes">classes of further windows that stay shown</param>
    public void AllHide(UIType type, UIBase? fromUI, params Type[]? exceptTypes)
    {
        if (fromUI != null && fromUI.vyrUIType == UIType.Window)
            _uiReShowing.allHidingCallerUI = fromUI;
        // Iterates over a copy, because hiding a window may create another.
        foreach (var ui in mUIList.Values.ToArray())
        {
            if (ui == null || ui.vyrUIType != type || !ui.IsShow || StaysOnAllHiding(ui, fromUI, exceptTypes))
                continue;
            var onlyBecomesTransparent = _uiReShowing.explicitRecoveryShowingUITypesOnAllHiding.Contains(ui.GetType());
            if (onlyBecomesTransparent)
            {
                _uiReShowing.Add(ui);
                ui.HideByAlpha(true);
            }
            else
            {
                ui.Hide();
            }
        }
    }

    static bool StaysOnAllHiding(UIBase ui, UIBase? fromUI, Type[]? exceptTypes)
    {
        if (fromUI != null && ui.ID == fromUI.ID)
            return true;
        if (ui is PopUpMessageBox { IsInsisting: true })
            return true;
        return exceptTypes is not null && Array.Exists(exceptTypes, except => except.IsInstanceOfType(ui));
    }

    /// <summary>Runs when a window is hidden. Shows the windows that <see cref="AllHide"/> made transparent for <paramref name="ui"/>.</summary>
    public static void OnHide(UIBase ui)
    {
        if (_lastStackableUID == ui.ID)
        {
            _lastStackableUID = NullUID;
            if (ui is IStackableUI toast)
                toast.isClose = true;
        }
        var reShowing = Instance._uiReShowing;
        var hasHiddenOthers = reShowing.allHidingCallerUI == ui;
        if (!hasHiddenOthers)
            return;
        foreach (var reference in reShowing.forRecoveryShowingUIs)
        {
            if (reference.TryGetTarget(out var hidden) && hidden != null)
                hidden.HideByAlpha(false);
        }
        reShowing.Clear();
    }

    /// <summary>Closes all windows of type <see cref="ITutorialOverlay"/>.</summary>
    public static void CloseTutorialUIs(UIBase.HideOption option)
    {
        foreach (var ui in mUIList.Values.ToArray())
        {
            if (ui == null || ui is not ITutorialOverlay overlay)
                continue;
            ui.SetInstantHideOption(option);
            overlay.Close();
        }
    }

    /// <summary>Runs when the player has spawned in a zone. Does nothing: the HUD is updated elsewhere.</summary>
    public void OnZoneMySpawn() { }

    /// <summary>Runs when a scene has loaded or is being unloaded.</summary>
    /// <param name="zoneId">is not used</param>
    public void OnSceneChange(eSceneType sceneType, eSceneTriggerType triggerType, int zoneId)
    {
        if (triggerType == eSceneTriggerType.Unload)
            OnSceneUnLoad(sceneType);
        else if (triggerType == eSceneTriggerType.Load)
            OnSceneLoad(sceneType);
    }

    public void OnSceneUnLoad(eSceneType sceneType)
    {
        if (sceneType != eSceneType.Zone)
            return;
        foreach (var ui in mUIList.Values.ToArray())
        {
            if (ui != null && ui.vyrUIType != UIType.Widget)
                ui.Hide();
        }
    }

    public void OnSceneLoad(eSceneType sceneType)
    {
        if (sceneType != eSceneType.Lobby)
            return;
        // Forgets the last zone's observers, and the windows that AllHide made transparent there.
        _uiBaseEventObservers.Clear();
        _uiReShowing.Clear();
    }
}
