using Engine;

namespace VYRClient;

/// <summary>Runs the loading scene.</summary>
public partial class LoadingManager : Component
{
    public static bool IsShow => Scenes.Find<LoadingManager>() != null;

    /// <summary>Shows the loading scene's own restart box.</summary>
    public static bool TryShowRestartAppPopup() => IsShow;
}
