using System.Text.Json;

namespace Engine;

/// <summary>All bundles of a patch with their hashes and dependencies. Stored in a bundle as a text asset with the name <see cref="AssetName"/>.</summary>
public sealed class BundleManifest
{
    public const string AssetName = "AssetBundleManifest";

    public sealed record Bundle(string Name, string Hash, string[] Needs, string? Variant = null);

    readonly Dictionary<string, Bundle> _bundles;

    public IEnumerable<string> Names => _bundles.Keys;
    public IEnumerable<string> NamesWithVariant => _bundles.Values.Where(b => b.Variant is not null).Select(b => b.Name);

    public BundleManifest(IEnumerable<Bundle> bundles) => _bundles = bundles.ToDictionary(b => b.Name);

    /// <summary>Reads a downloaded manifest. Skips and logs bundles whose name or hash could lead out of the cache's folder.</summary>
    /// <exception cref="FormatException">The text is damaged.</exception>
    public static BundleManifest Parse(string text)
    {
        try { return new BundleManifest((JsonSerializer.Deserialize<Bundle[]>(text) ?? []).Where(IsSafe)); }
        catch (Exception error) when (error is JsonException or ArgumentException or NullReferenceException) { throw new FormatException($"The manifest is damaged: {error.Message}"); }
    }

    static bool IsSafe(Bundle bundle)
    {
        if (BundleCache.IsSafeName(bundle.Name) && bundle.Hash.Length == 32 && bundle.Hash.All(char.IsAsciiHexDigitLower))
            return true;
        Log.Warning($"The manifest has a bundle with an unsafe name or hash, which is ignored: {bundle.Name} {bundle.Hash}");
        return false;
    }

    public string ToText() => JsonSerializer.Serialize(_bundles.Values.OrderBy(b => b.Name, StringComparer.Ordinal));

    public string? HashOf(string bundle) => _bundles.GetValueOrDefault(bundle)?.Hash;

    /// <summary>Returns a bundle's direct and indirect dependencies, each once.</summary>
    public string[] AllDependenciesOf(string bundle)
    {
        var all = new List<string>();
        Collect(bundle);
        all.Remove(bundle);
        return [.. all];

        void Collect(string name)
        {
            if (!_bundles.TryGetValue(name, out var found))
                return;
            foreach (var need in found.Needs)
            {
                if (!_bundles.ContainsKey(need) || all.Contains(need))
                    continue;
                all.Add(need);
                Collect(need);
            }
        }
    }
}
