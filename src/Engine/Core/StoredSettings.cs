using System.Globalization;
using System.Text.Json;

namespace Engine;

/// <summary>Settings by key, stored in a file. Several running games of one user share it: a change writes only its own value.</summary>
public static class StoredSettings
{
    static Dictionary<string, string>? _values;

    /// <summary>Changes that this game could not write yet; null for a deleted value.</summary>
    static readonly Dictionary<string, string?> Unwritten = [];

    static string FilePath => Path.Combine(UserFiles.Folder, "settings.json");

    public static bool Has(string key) => Values.ContainsKey(key);

    /// <summary>Returns a value, or <paramref name="otherwise"/> if it is missing or null in the file.</summary>
    public static string GetString(string key, string otherwise = "") => Values.GetValueOrDefault(key) ?? otherwise;

    public static int GetInt(string key, int otherwise = 0) =>
        int.TryParse(GetString(key), NumberStyles.AllowLeadingSign, CultureInfo.InvariantCulture, out var value) ? value : otherwise;

    public static float GetFloat(string key, float otherwise = 0) =>
        float.TryParse(GetString(key), NumberStyles.Float, CultureInfo.InvariantCulture, out var value) ? value : otherwise;

    public static void Set(string key, string value)
    {
        if (!Values.TryGetValue(key, out var old) || old != value)
            Change(key, value);
    }

    public static void Set(string key, int value) => Set(key, value.ToString(CultureInfo.InvariantCulture));
    public static void Set(string key, float value) => Set(key, value.ToString(CultureInfo.InvariantCulture));

    public static void Delete(string key)
    {
        if (Has(key))
            Change(key, value: null);
    }

    /// <summary>Forgets what is in memory; the next use reads the file again.</summary>
    public static void Reload()
    {
        _values = null;
        Unwritten.Clear();
    }

    static Dictionary<string, string> Values => _values ??= Read() ?? [];

    /// <summary>Returns null if there is no file or it cannot be read.</summary>
    static Dictionary<string, string>? Read()
    {
        try
        {
            if (File.Exists(FilePath))
                return JsonSerializer.Deserialize<Dictionary<string, string>>(File.ReadAllBytes(FilePath));
        }
        catch (Exception error) when (error is IOException or JsonException or UnauthorizedAccessException)
        {
            Log.Warning($"The stored settings cannot be read: {error.Message}");
        }
        return null;
    }

    static void Change(string key, string? value)
    {
        Unwritten[key] = value;
        // Another game may have written the file: only this game's own changes are applied to it.
        var values = Read() ?? Values;
        _values = values;
        foreach (var (changed, text) in Unwritten)
        {
            if (text is null)
                values.Remove(changed);
            else
                values[changed] = text;
        }
        try
        {
            UserFiles.WriteAtomically(FilePath, JsonSerializer.SerializeToUtf8Bytes(values));
            Unwritten.Clear();
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            Log.Error($"The settings cannot be stored: {error.Message}");
        }
    }
}
