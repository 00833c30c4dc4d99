/*
 * Registers the sprite atlases of the open "atlas" bundle with UISkin, which receives LoadPage for
 * fetching page textures; until that bundle is open, AddSprites returns without adding anything.
 */
using Engine;

namespace VYRClient;

/// <summary>Adds downloaded sprites to the UI. They replace built-in sprites of the same name.</summary>
public static class BundledLook
{
    const string Folder = "atlas";

    public static void AddSprites()
    {
        if (AssetBundleManager.GetLoadedAssetBundle(Folder, out _) is not { } bundle)
            return;
        foreach (var file in bundle.m_AssetBundle.Files.Where(file => Path.GetExtension(file) == ".atlas"))
        {
            var index = bundle.m_AssetBundle.Load<TextAsset>(Path.GetFileNameWithoutExtension(file));
            if (index == null)
                continue;
            // A malformed index is only logged, so the remaining atlases are still added.
            try { UISkin.Add(SpriteAtlas.Parse(index.Text, file), LoadPage); }
            catch (FormatException error) { Log.Warning(error.Message); }
        }
    }

    static Texture? LoadPage(AtlasPage page)
    {
        // Pages come from the same folder as their index.
        var file = AssetBundleManager.LoadAssetSync<Texture>($"{Folder}/{page.File}");
        return file != null ? file.AsPremultiplied() : null;
    }
}
