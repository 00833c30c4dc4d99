using Engine;

namespace VYRClient;

public static partial class SystemManager
{
    /// <summary>Restarts the game within the same process, see <see cref="RestartingScene"/>.</summary>
    public static void RestartApp() => Scenes.LoadAsync(RestartingScene.SceneName, additive: false);
}
