namespace Builder.Bundles;

/// <summary>A file that is packed as an asset.</summary>
/// <param name="Bundle">the bundle's name in lower case, with which <see cref="AssetPath"/> begins</param>
/// <param name="Source">full path of the file</param>
sealed record AssetFile(string Bundle, string Source)
{
    public string Name => Path.GetFileName(Source);

    /// <summary>The path by which the game loads the asset, ignoring case.</summary>
    public string AssetPath => $"{Bundle}/{Path.GetFileNameWithoutExtension(Source)}";
}
