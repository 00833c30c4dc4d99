using System.Security.Cryptography;
using System.Text;
using Engine;

namespace VYRClient;

/// <summary>Reads and writes settings as text.</summary>
public partial class ConfigData
{
    public enum ConfigType { Bool, Float, Int, String, List }

    public record struct ConfigValue(ConfigType type, object? obj);

    /// <summary>The name of an asset bundle, and the hash of its content.</summary>
    public class AssetBundleFile(string name, string hashString)
    {
        public string name = name;
        public string hashString = hashString;

        public AssetBundleFile(string name, UInt128 hash) : this(name, hash.ToString("x32")) { }
    }

    const string Separator = ":::";

    /// <summary>Maximum length of a settings file's name. Leaves room for the suffix of the temporary file.</summary>
    const int LongestFileName = 255 - 12;

    /// <summary>Replaces ":" in a stored value if its colons could be mistaken for the separator ":::".</summary>
    const char HiddenColon = '\u001F';

    /// <summary>For each settings object, its key-value pairs when they were last loaded or saved.</summary>
    readonly Dictionary<object, Dictionary<string, string>> lastSaved = new(ReferenceEqualityComparer.Instance);

    /// <summary>Reads a settings file, or the game's built-in settings if there is none.</summary>
    public static Dictionary<string, string>? LoadConfigData(string fileNamePath)
    {
        var text = ReadText(fileNamePath);
        if (string.IsNullOrEmpty(text))
            return null;
        try
        {
            return StringToDictionary(text);
        }
        catch (ArgumentException)
        {
            return null;
        }
    }

    /// <summary>Splits a text such as "volume:::0.7:::language:::en:::" into key-value pairs. Throws if a key is repeated.</summary>
    public static Dictionary<string, string> StringToDictionary(string data)
    {
        var pieces = data.Split(Separator);
        var pairs = new Dictionary<string, string>();
        for (var i = 0; i + 1 < pieces.Length; i += 2)
            pairs.Add(pieces[i], pieces[i + 1].Replace(HiddenColon, ':'));
        return pairs;
    }

    /// <summary>Returns the settings that a server has sent. Skips keys whose value is null.</summary>
    public static Dictionary<string, string> FromMessage(Dictionary<string, string?> received) =>
        received.Where(pair => pair.Value is not null).ToDictionary(pair => pair.Key, pair => pair.Value!);

    public static string DictionaryToString(Dictionary<string, string> data)
    {
        var text = new StringBuilder();
        foreach (var (key, value) in data)
        {
            // Checks whether colons in the value could be mistaken for the separator, which consists of colons.
            var runsIntoSeparator = value.Contains(Separator) || value.EndsWith(':');
            text.Append(key).Append(Separator).Append(runsIntoSeparator ? value.Replace(':', HiddenColon) : value).Append(Separator);
        }
        return text.ToString();
    }

    [PublicAPI] public ConfigFields<T> GetFields<T>() where T : IConfigScope<T> => T.Fields;

    /// <summary>Creates a settings object, and keeps <paramref name="data"/> to detect changes later.</summary>
    public T GetConfigDataByDictionary<T>(Dictionary<string, string>? data) where T : IConfigScope<T>, new()
    {
        var target = new T();
        if (data is null)
            return target;
        foreach (var (key, value) in data)
            T.Fields.Find(key)?.SetText(target, value);
        // Stores the saved values in target if it is a ConfigData, otherwise in this object.
        var owner = target as ConfigData ?? this;
        owner.lastSaved[target] = data;
        return target;
    }

    /// <summary>Returns all settings that differ from the defaults, or the unsaved changes if <paramref name="getAllData"/> is false.</summary>
    public Dictionary<string, string> GetDictionaryConfigData<T>(T target, bool getAllData) where T : class, IConfigScope<T>, new()
    {
        var defaults = new T();
        var savedValues = getAllData ? null : lastSaved.GetValueOrDefault(target);
        var changed = new Dictionary<string, string>();
        foreach (var field in T.Fields)
        {
            var text = field.GetText(target);
            var before = savedValues?.GetValueOrDefault(field.Name) ?? field.GetText(defaults);
            if (text != before)
                changed.Add(field.Name, text);
        }
        return changed;
    }

    /// <summary>Marks settings as saved, so that they no longer count as changed.</summary>
    public void SetSaved(object target, Dictionary<string, string> sent)
    {
        if (!lastSaved.TryGetValue(target, out var savedValues))
        {
            savedValues = [];
            lastSaved[target] = savedValues;
        }
        foreach (var (key, value) in sent)
            savedValues[key] = value;
    }

    /// <summary>Saves settings. Replaces only changed values, because another running copy of the game may have saved the others.</summary>
    public void SaveConfigData<T>(string fileNamePath, T targetClass) where T : class, IConfigScope<T>, new()
    {
        var notDefault = GetDictionaryConfigData(targetClass, getAllData: true);
        var changed = GetDictionaryConfigData(targetClass, getAllData: false);
        var pairs = LoadConfigData(fileNamePath) ?? new(notDefault);
        foreach (var key in changed.Keys)
        {
            if (notDefault.TryGetValue(key, out var value))
                pairs[key] = value;
            else // The value is the default again, and defaults are not stored.
                pairs.Remove(key);
        }
        try
        {
            UserFiles.WriteAtomically(fileNamePath, Encoding.UTF8.GetBytes(DictionaryToString(pairs)));
            SetSaved(targetClass, changed);
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            Log.Error($"Settings are not saved: {error.Message}");
        }
    }

    protected static string UserConfigFolder => UserFiles.Folder + "/UserConfig/";

    /// <summary>Returns the path of a settings file. Replaces a name that is too long by its hash.</summary>
    protected static string PathOf(string fileName)
    {
        // Measures the name in characters on Windows and in bytes on other systems, because their limits differ.
        var length = OperatingSystem.IsWindows() ? fileName.Length : Encoding.UTF8.GetByteCount(fileName);
        return UserConfigFolder + (length <= LongestFileName ? fileName : Convert.ToHexStringLower(SHA256.HashData(Encoding.UTF8.GetBytes(fileName))));
    }

    /// <summary>Replaces characters such as slashes, so that a name cannot lead into another folder.</summary>
    protected static string FileSafe(string name)
    {
        var safe = new StringBuilder(name.Length);
        foreach (var c in name)
        {
            // Escapes characters that file names forbid. Keeps dots, because callers add text, so that no file name is just "..".
            if (char.IsControl(c) || "/\\:*?\"<>|".Contains(c))
                safe.Append('%').Append(((int)c).ToString("X2"));
            else
                safe.Append(c);
        }
        return safe.ToString();
    }

    static string? ReadText(string fileNamePath)
    {
        try
        {
            if (File.Exists(fileNamePath))
                return File.ReadAllText(fileNamePath);
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            Log.Warning($"Settings cannot be read, defaults apply: {error.Message}");
            return null;
        }
        // Falls back to the settings that ship with the game.
        var builtIn = Engine.Assets.Load<TextAsset>(Path.GetFileNameWithoutExtension(fileNamePath));
        return builtIn != null ? builtIn.Text : null;
    }
}
