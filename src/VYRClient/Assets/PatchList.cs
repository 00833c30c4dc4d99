/*
 * Turns the downloaded patch list into a dictionary from bundle name to hash and size. Load fills
 * it and reports damaged text by its result instead of an exception. After a failure the
 * dictionary may hold the entries read so far, so GetBundleFileInfo is meaningful only once Load
 * has returned true.
 */
using System.Globalization;
using System.Text.Json;
using Engine;

namespace VYRClient;

/// <summary>The sizes and versions of all bundles of a patch.</summary>
public class PatchList
{
    public const string FILENAME = "patchlist.json";
    public const string ROOT_TAG_REVISION = "Revision";
    public const string ROOT_TAG_ALLBUNDLEINFO = "AllBundleInfo";
    public const string BUNDLEINFO_TAG_NAME = "Name";
    public const string BUNDLEINFO_TAG_HASH = "Hash";
    public const string BUNDLEINFO_TAG_FILESIZE = "Size";

    public class BundleFileInfo
    {
        public string name = "";
        public string hash = "";
        public long size;
    }

    public int Revision { get; private set; }
    public Dictionary<string, BundleFileInfo> AllBundleInfos { get; } = [];

    /// <summary>Reads the patch list from JSON. False if the text is damaged or lists no bundle.</summary>
    public bool Load(string json)
    {
        AllBundleInfos.Clear();
        try
        {
            using var document = JsonDocument.Parse(json);
            var root = document.RootElement;
            if (!TryParse(root.GetProperty(ROOT_TAG_REVISION), out var revision))
                return false;
            // Assigned only after the number was read, so a bad revision leaves the previous value
            // in place.
            Revision = revision;
            foreach (var bundle in root.GetProperty(ROOT_TAG_ALLBUNDLEINFO).EnumerateArray())
            {
                // The size is read as an int although the field is a long: 2147483647 passes,
                // while 2147483648 or 1.5 makes the whole load fail.
                if (!TryParse(bundle.GetProperty(BUNDLEINFO_TAG_FILESIZE), out var size))
                    return false;
                var name = bundle.GetProperty(BUNDLEINFO_TAG_NAME).GetString()!;
                // Add throws on a repeated name, so a duplicate counts as damage. The hash is kept
                // in lower case, whatever the list uses.
                AllBundleInfos.Add(name, new BundleFileInfo { name = name, hash = bundle.GetProperty(BUNDLEINFO_TAG_HASH).GetString()!.ToLowerInvariant(), size = size });
            }
            return AllBundleInfos.Count > 0;
        }
        catch (Exception error) when (error is JsonException or KeyNotFoundException or InvalidOperationException or ArgumentException or NullReferenceException)
        {
            // A missing property, a value of the wrong kind, a null name or a null hash also ends
            // here.
            Log.Warning($"The patch list is damaged: {error.Message}");
            return false;
        }
    }

    /// <summary>
    /// Returns null for an unknown bundle. Upper and lower case in the name matter.
    /// </summary>
    public BundleFileInfo? GetBundleFileInfo(string name) => AllBundleInfos.GetValueOrDefault(name);

    /// <summary>Accepts numbers with and without quotes.</summary>
    static bool TryParse(JsonElement value, out int number) =>
        int.TryParse(value.ToString(), NumberStyles.Integer, CultureInfo.InvariantCulture, out number);
}
