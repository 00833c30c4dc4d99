using Engine;

namespace VYRClient;

static class PlatformScenes
{
    public const string MainName = "OzuTest", LoginName = "OzuSDKExample", AdsName = "QXAdsDemoScene", CafeName = "NaverCafe";

    public static readonly (string Name, Action<Scene> Build)[] Others = [(LoginName, Show), (AdsName, Show), (CafeName, Show)];

    /// <summary>Fills a scene with the UI template of the same name.</summary>
    public static void Show(Scene scene) => new SceneObject(nameof(PlatformScreen), scene).AddComponent(new PlatformScreen { path = $"ui/Tools/{scene.Name}" });
}
