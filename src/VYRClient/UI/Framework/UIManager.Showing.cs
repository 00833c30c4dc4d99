namespace VYRClient;

public partial class UIManager
{
    /// <summary>What the last hiding of everything has to bring back.</summary>
    public sealed class UIReShowing
    {
        /// <summary>These become transparent instead of being hidden.</summary>
        public readonly List<Type> explicitRecoveryShowingUITypesOnAllHiding = [.. OnlyFaded];

        readonly List<WeakReference<UIBase>> _forRecoveryShowingUIs = [];
        WeakReference<UIBase>? _allHidingCallerUI;

        public IReadOnlyList<WeakReference<UIBase>> forRecoveryShowingUIs => _forRecoveryShowingUIs;

        /// <summary>The window that hid the others.</summary>
        public UIBase? allHidingCallerUI
        {
            get => _allHidingCallerUI is not null && _allHidingCallerUI.TryGetTarget(out var ui) && ui != null ? ui : null;
            set => _allHidingCallerUI = value == null ? null : new(value);
        }

        public void Add(UIBase ui)
        {
            if (!_forRecoveryShowingUIs.Exists(held => held.TryGetTarget(out var known) && ReferenceEquals(known, ui)))
                _forRecoveryShowingUIs.Add(new(ui));
        }

        public void Clear()
        {
            _allHidingCallerUI = null;
            _forRecoveryShowingUIs.Clear();
        }
    }

    readonly UIReShowing _uiReShowing = new();

    /// <summary>Shows the window of a template and makes it when there is none; 0 when that fails.</summary>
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

    /// <summary>Leaves the showing to the popup queue.</summary>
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

    /// <summary>Never takes one whose key is to be ignored, but makes another.</summary>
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

    /// <summary>
    /// Hides every shown window of a kind but one and those of some classes. A box without whose answer the game can't go on stays too.
    /// Who says something with a window opens the window first.
    /// </summary>
    public void AllHide(UIType type, UIBase? fromUI, params Type[]? exceptTypes)
    {
        if (fromUI != null && fromUI.vyrUIType == UIType.Window)
            _uiReShowing.allHidingCallerUI = fromUI;
        // Hiding one may delete others, such as its cards.
        foreach (var ui in mUIList.Values.ToArray())
        {
            if (ui == null || ui.vyrUIType != type || !ui.IsShow || StaysOnAllHiding(ui, fromUI, exceptTypes))
                continue;
            if (_uiReShowing.explicitRecoveryShowingUITypesOnAllHiding.Contains(ui.GetType()))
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

    /// <summary>Runs at the end of every hiding.</summary>
    public static void OnHide(UIBase ui)
    {
        if (_lastStackableUID == ui.ID)
        {
            _lastStackableUID = NullUID;
            if (ui is IStackableUI toast)
                toast.isClose = true;
        }
        var reShowing = Instance._uiReShowing;
        if (reShowing.allHidingCallerUI != ui)
            return;
        foreach (var held in reShowing.forRecoveryShowingUIs)
        {
            if (held.TryGetTarget(out var hidden) && hidden != null)
                hidden.HideByAlpha(false);
        }
        reShowing.Clear();
    }

    /// <summary>Closes every open tutorial overlay, and the letter that comes before one.</summary>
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

    public void OnZoneMySpawn() { }

    /// <summary>Told by the scene's trigger, also of zones.</summary>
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
        _uiBaseEventObservers.Clear();
        _uiReShowing.Clear();
    }
}
