using System.Globalization;
using System.Text.Json;

namespace Engine;

/// <summary>Small values by key that outlive the program.</summary>
public static class StoredSettings
{
    static Dictionary<string, string>? _values;

    static string FilePath => Path.Combine(StoredData.Folder, "settings.json");

    public static bool Has(string key) => Values.ContainsKey(key);
    public static string GetString(string key, string otherwise = "") => Values.GetValueOrDefault(key, otherwise);

    public static int GetInt(string key, int otherwise = 0) =>
        int.TryParse(GetString(key), NumberStyles.AllowLeadingSign, CultureInfo.InvariantCulture, out var value) ? value : otherwise;

    public static float GetFloat(string key, float otherwise = 0) =>
        float.TryParse(GetString(key), NumberStyles.Float, CultureInfo.InvariantCulture, out var value) ? value : otherwise;

    public static void Set(string key, string value)
    {
        if (Values.TryGetValue(key, out var old) && old == value) return;
        Values[key] = value;
        Save();
    }

    public static void Set(string key, int value) => Set(key, value.ToString(CultureInfo.InvariantCulture));
    public static void Set(string key, float value) => Set(key, value.ToString(CultureInfo.InvariantCulture));

    public static void Delete(string key)
    {
        if (Values.Remove(key)) Save();
    }

    /// <summary>Forgets what is in memory; the next use reads the file again.</summary>
    public static void Reload() => _values = null;

    static Dictionary<string, string> Values => _values ??= Load();

    static Dictionary<string, string> Load()
    {
        try
        {
            if (File.Exists(FilePath)) return JsonSerializer.Deserialize<Dictionary<string, string>>(File.ReadAllBytes(FilePath)) ?? [];
        }
        catch (Exception error) when (error is IOException or JsonException or UnauthorizedAccessException)
        {
            Log.Warning($"The stored settings cannot be read and start anew: {error.Message}");
        }
        return [];
    }

    static void Save()
    {
        try { StoredData.WriteWhole(FilePath, JsonSerializer.SerializeToUtf8Bytes(Values)); }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            Log.Error($"The settings cannot be stored: {error.Message}");
        }
    }
}
