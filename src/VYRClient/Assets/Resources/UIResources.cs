using Engine;

namespace VYRClient;

/// <summary>Loads templates, textures and models for the UI.</summary>
public static class UIResources
{
    /// <summary>Loads an asset from the bundles, or else from the resources that ship with the program.</summary>
    public static T? Load<T>(string path) where T : Asset
    {
        var asset = ResourceManager.GetAsset<T>(path);
        return asset != null ? asset : Engine.Assets.Load<T>(path);
    }

    /// <summary>Creates an instance of a template or model. Null if the path has neither.</summary>
    public static SceneObject? Make(string? path, SceneObject? parent = null)
    {
        // Loads the path as a general Asset, because it can be a Template or a Model.
        var asset = string.IsNullOrEmpty(path) ? null : Load<Asset>(path);
        return asset switch
        {
            Template template => template.Instantiate(parent),
            Model model => model.Instantiate(parent),
            _ => null,
        };
    }

    /// <summary>Requests an instance of the asset at <paramref name="path"/>. <paramref name="key"/> is set before <paramref name="answer"/> runs.</summary>
    public static void RequestObject(string path, out uint key, Action<uint, SceneObject?> answer) => ResourceManager.TryGetGameObject(path, out key, answer);

    public static void GiveBack(SceneObject instance) => ResourceManager.PushGameobject(instance);
}
