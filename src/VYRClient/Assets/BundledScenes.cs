using Engine;

namespace VYRClient;

/// <summary>Knows the scenes of open bundles.</summary>
class BundledScenes : ISceneSource
{
    /// <summary>Of the whole progress.</summary>
    const float ReadingShare = 0.8f;

    public bool Has(string name) => AssetBundleManager.FindSceneBundle(name) != null;

    public IEnumerable<float> Build(string name, Scene scene)
    {
        var template = AssetBundleManager.FindSceneBundle(name)!.Load<Template>(name);
        if (template == null)
            throw new FormatException($"The bundle of {name} holds no scene of that name");

        // Models and pictures are unpacked side by side on other threads. Held here, they are ready when the objects ask for them.
        AssetRequest<Asset>[] assets = [.. template.Paths().Select(AssetBundleManager.ReadAhead).OfType<AssetRequest<Asset>>()];
        for (int ready; (ready = assets.Count(static asset => asset.IsDone)) < assets.Length;)
        {
            // Looking again and again would keep one of the processor's cores from them.
            Thread.Sleep(1);
            yield return ReadingShare * ready / assets.Length;
        }
        foreach (var progress in template.Build(scene))
            yield return ReadingShare + (1 - ReadingShare) * progress;
        GC.KeepAlive(assets);
    }
}
