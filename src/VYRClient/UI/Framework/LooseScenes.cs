using Engine;

namespace VYRClient;

/// <summary>The scenes of the content's sources, for whoever runs without a patch server.</summary>
/// <param name="assets">the folder "content/scenes"</param>
public sealed class LooseScenes(FolderAssets assets) : ISceneSource
{
    public bool Has(string name) => assets.PathsFrom(name).Any(path => path.Equals(name, StringComparison.OrdinalIgnoreCase));

    public IEnumerable<float> Build(string name, Scene scene)
    {
        var template = assets.Load<Template>(name);
        return template != null ? template.Build(scene) : throw new FormatException($"{name} is no scene");
    }
}
