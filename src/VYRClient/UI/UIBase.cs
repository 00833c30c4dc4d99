using Engine;

namespace VYRClient;

/// <summary>A window, popup or widget of the interface.</summary>
public abstract class UIBase : Component
{
    public enum HideOption { None, NCActionTaskStopGraph }
}
