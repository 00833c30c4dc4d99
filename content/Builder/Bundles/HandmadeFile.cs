using Engine;

namespace Builder.Bundles;

/// <summary>A picture, sound or model that lies in content/ as somebody made it, often in the place of what a recipe makes.</summary>
static class HandmadeFile
{
    public static string KindOf(string file) => Path.GetExtension(file).ToLowerInvariant();

    /// <summary>Also those that end in ".PNG": some systems look for files by the case of their names.</summary>
    public static string[] PicturesIn(string folder) => Array.FindAll(Directory.GetFiles(folder), static file => KindOf(file) == ".png");

    /// <summary>Refuses what the game could not read when it needs it.</summary>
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
