using Engine;

namespace VYRClient;

public static partial class SystemManager
{
    /// <summary>Starts over in place, through a scene that takes everything down.</summary>
    public static void RestartApp() => Scenes.LoadAsync(RestartingScene.SceneName, additive: false);
}
