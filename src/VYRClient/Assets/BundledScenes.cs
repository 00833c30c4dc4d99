using Engine;

namespace VYRClient;

/// <summary>Loads scenes from open asset bundles.</summary>
class BundledScenes : ISceneSource
{
    /// <summary>Fraction of the progress that loading the assets takes.</summary>
    const float ReadingShare = 0.8f;

    public bool Has(string name) => AssetBundleManager.FindSceneBundle(name) != null;

    public IEnumerable<float> Build(string name, Scene scene)
    {
        var template = AssetBundleManager.FindSceneBundle(name)!.Load<Template>(name);
        if (template == null)
            throw new FormatException($"The bundle of {name} holds no scene of that name");

        // Starts to load the scene's assets, and keeps them in memory until the scene's objects use them.
        AssetRequest<Asset>[] assets = [.. template.Paths().Select(AssetBundleManager.ReadAhead).OfType<AssetRequest<Asset>>()];
        for (var ready = CountDone(assets); ready < assets.Length; ready = CountDone(assets))
        {
            // Leaves processor time to the threads that load the assets.
            Thread.Sleep(1);
            yield return ReadingShare * ready / assets.Length;
        }
        foreach (var progress in template.Build(scene))
            yield return ReadingShare + (1 - ReadingShare) * progress;
        GC.KeepAlive(assets);
    }

    static int CountDone(AssetRequest<Asset>[] assets) => assets.Count(static asset => asset.IsDone);
}
