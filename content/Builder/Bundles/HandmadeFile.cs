using Engine;

namespace Builder.Bundles;

/// <summary>Finds and checks content files that were made by hand, not generated from a recipe.</summary>
static class HandmadeFile
{
    public static string KindOf(string file) => Path.GetExtension(file).ToLowerInvariant();

    /// <summary>Returns a folder's pictures, also ".PNG" files, which a search pattern may miss.</summary>
    public static string[] PicturesIn(string folder) => Array.FindAll(Directory.GetFiles(folder), static file => KindOf(file) == ".png");

    /// <summary>Throws if a file is of an unknown kind, or is a damaged picture, sound or model.</summary>
    public static void Check(string root, string file)
    {
        try
        {
            if (KindOf(file) is ".png" or ".wav" or ".ogg" or ".glb")
                AssetKinds.Read(file, File.ReadAllBytes(file));
            else if (KindOf(file) is not (".xml" or ".mat" or ".clip" or ".graph" or ".txt" or ".csv" or ".json" or ".bytes" or ".md"))
                throw new FormatException($"the game reads no {KindOf(file)}. Pictures are .png, models .glb, sounds .wav or .ogg");
        }
        catch (FormatException mistake)
        {
            throw new BundleSourceException($"{Path.GetRelativePath(root, file).Replace('\\', '/')}: {mistake.Message}");
        }
    }
}
