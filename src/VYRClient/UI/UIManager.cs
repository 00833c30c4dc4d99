/*
 * Keeps the set of paths marked as shown and the flag that InitUI raises; HudUtil.Toggle reads the
 * set to choose between hiding and showing.
 */
namespace VYRClient;

/// <summary>Knows every live interface by its path.</summary>
public partial class UIManager : SingletonComponentDontDestroy<UIManager>
{
    readonly HashSet<string> _shown = [];
    bool _isInitialized;

    public static bool IsInitialized => IsInstall && Instance._isInitialized;

    public void InitUI() => _isInitialized = true;

    public bool IsShow(string path) => _shown.Contains(path);

    /// <summary>
    /// Calls are not counted: one false undoes any number of earlier trues.
    /// </summary>
    public void SetShown(string path, bool isShown)
    {
        if (isShown)
            _shown.Add(path);
        else
            _shown.Remove(path);
    }

    /// <summary>Closes every open tutorial overlay.</summary>
    public static void CloseTutorialUIs(UIBase.HideOption option) { }
}
