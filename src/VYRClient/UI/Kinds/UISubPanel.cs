/*
 * Base for pages that show or hide by switching their own object on or off, and look up UI
 * elements through the window given to InitUI.
 */
using Engine;

namespace VYRClient;

/// <summary>A page within a window. The window forwards UI events to the page.</summary>
public abstract class UISubPanel : Component
{
    protected UIBase? _parentsWindow;

    /// <summary>
    /// An override must still store the window, or the lookups below return null.
    /// </summary>
    public virtual void InitUI(UIBase parents) => _parentsWindow = parents;
    public virtual void Refresh() { }
    public virtual void ShowUI() => Object.SetActive(true);
    public virtual void HideUI() => Object.SetActive(false);
    public virtual void OnEnableUI() { }
    public virtual void OnDisableUI() { }
    public virtual void OnUIEvent(string key, UIEventType type, UIEventObject uiEvent) { }

    [PublicAPI] public UIEventObject? GetUIEventObject(string name) => _parentsWindow == null ? null : _parentsWindow.GetUIEventObject(name);
    [PublicAPI] public T? GetUIEventObject<T>(string name) where T : Component => _parentsWindow == null ? null : _parentsWindow.GetUIEventObject<T>(name);
}
