using Engine;

namespace VYRClient;

/// <summary>Knows the scenes of open bundles.</summary>
class BundledScenes : ISceneSource
{
    public bool Has(string name) => AssetBundleManager.FindSceneBundle(name) != null;

    public IEnumerable<float> Build(string name, Scene scene)
    {
        var template = AssetBundleManager.FindSceneBundle(name)!.Load<Template>(name);
        if (template == null)
            throw new FormatException($"The bundle of {name} holds no scene of that name");
        return template.Build(scene);
    }
}
