namespace Builder.Bundles;

/// <summary>A file that becomes an asset.</summary>
/// <param name="Bundle">the lower-cased folder of the asset's path</param>
sealed record AssetFile(string Bundle, string Source)
{
    public string Name => Path.GetFileName(Source);

    /// <summary>What the game asks for, whatever its case.</summary>
    public string AssetPath => $"{Bundle}/{Path.GetFileNameWithoutExtension(Source)}";
}
