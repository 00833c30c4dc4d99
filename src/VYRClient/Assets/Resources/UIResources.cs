using Engine;

namespace VYRClient;

/// <summary>The one way by which the UI reaches templates, pictures and models.</summary>
public static class UIResources
{
    /// <summary>From the bundles, or from what ships with the program.</summary>
    public static T? Load<T>(string path) where T : Asset
    {
        var asset = ResourceManager.GetAsset<T>(path);
        return asset != null ? asset : Engine.Assets.Load<T>(path);
    }

    /// <summary>An instance of a template, or of a bare model; null when there is neither.</summary>
    /// <remarks>It asks for either at once: the cache would remember a miss of the wrong kind for everybody.</remarks>
    public static SceneObject? Make(string? path, SceneObject? parent = null) => (string.IsNullOrEmpty(path) ? null : Load<Asset>(path)) switch
    {
        Template template => template.Instantiate(parent),
        Model model => model.Instantiate(parent),
        _ => null,
    };

    /// <summary>Asks for an instance. The caller has the key before any answer comes, even one that comes within the call.</summary>
    public static void RequestObject(string path, out uint key, Action<uint, SceneObject?> answer) => ResourceManager.TryGetGameObject(path, out key, answer);

    public static void GiveBack(SceneObject instance) => ResourceManager.PushGameobject(instance);
}
