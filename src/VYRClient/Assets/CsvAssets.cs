using Engine;
using VYRShareLib;

namespace VYRClient;

/// <summary>Reads small CSV tables, which are available before the game's tables are loaded.</summary>
static class CsvAssets
{
    /// <summary>Returns the rows of a table file, or an empty array if there is no such file.</summary>
    public static T[] Read<T>(string path)
    {
        var text = UIResources.Load<TextAsset>(path);
        if (text == null)
            return [];
        return ClassToCSV.ReadFile<T>(text.Text.Split('\n')) ?? [];
    }
}
