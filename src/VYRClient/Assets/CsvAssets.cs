using Engine;
using VYRShareLib;

namespace VYRClient;

/// <summary>Small tables that are needed before the game's tables are there.</summary>
static class CsvAssets
{
    /// <summary>No rows when there is no such file.</summary>
    public static T[] Read<T>(string path)
    {
        var text = UIResources.Load<TextAsset>(path);
        return text == null ? [] : ClassToCSV.ReadFile<T>(text.Text.Split('\n')) ?? [];
    }
}
