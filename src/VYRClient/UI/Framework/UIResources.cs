using Engine;

namespace VYRClient;

/// <summary>The one way by which the interface reaches templates, pictures and models.</summary>
public static class UIResources
{
    /// <summary>From the bundles, or from what ships with the program.</summary>
    public static T? Load<T>(string path) where T : Asset
    {
        var asset = ResourceManager.GetAsset<T>(path);
        return asset != null ? asset : Engine.Assets.Load<T>(path);
    }

    /// <summary>An instance of a template, or of a bare model; null when there is neither.</summary>
    public static SceneObject? Make(string? path, SceneObject? parent = null)
    {
        if (string.IsNullOrEmpty(path))
            return null;
        var template = Load<Template>(path);
        if (template != null)
            return template.Instantiate(parent);
        var model = Load<Model>(path);
        return model != null ? model.Instantiate(parent) : null;
    }

    /// <summary>Asks for an instance. The caller has the key before any answer comes, even one that comes within the call.</summary>
    public static void RequestObject(string path, out uint key, Action<uint, SceneObject?> answer) => ResourceManager.TryGetGameObject(path, out key, answer);

    public static void GiveBack(SceneObject instance) => ResourceManager.PushGameobject(instance);
}
