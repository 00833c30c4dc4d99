using System.Text;
using Engine;
using VYRClient;

namespace Bench;

/// <summary>Compares the asset cache and the object pool with doing the same without them.</summary>
static class AssetBench
{
    const string Figure = """<obj name="figure"><obj name="body"><obj name="head"/><obj name="hand"/></obj><obj name="shadow"/></obj>""";

    public static void Run()
    {
        App.Reset();
        Clock.IsStepped = true;
        Scenes.Create("Bench");
        using var bytes = new MemoryStream();
        BundleFormat.Write(bytes, [("figure.xml", Encoding.UTF8.GetBytes(Figure))]);
        var bundle = AssetBundle.Open("models", bytes.ToArray())!;
        AssetBundleManager.SetAssetBundleManifestObject(new BundleManifest([new("models", bundle.Hash, [])]));
        AssetBundleManager.RegistLoadedAssetBundleOrIncRefCount("models", bundle);
        var template = ResourceManager.GetAsset<Template>("models/figure")!;

        Measure.Compare("An asset by its path",
            ("cache", () => ResourceManager.GetAsset<Template>("models/figure")),
            ("bundle", () => AssetBundleManager.LoadAssetSync<Template>("models/figure")));
        Measure.Compare("An instance of five objects, taken and given back",
            ("pool", () => ResourceManager.PushGameobject(ResourceManager.PopGameobject(template))),
            ("made and destroyed", () => EngineObject.DestroyNow(template.Instantiate())));
        // Removes the bundle: a later benchmark of the whole game would look for its models there.
        AssetBundleManager.InitAssetBundleManager();
        App.Reset();
    }
}
