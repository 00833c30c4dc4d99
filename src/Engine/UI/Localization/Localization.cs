using System.Globalization;

namespace Engine;

/// <summary>Texts by key in the player's language. The tables are CSV: a column "KEY", then one for each language by its own name.</summary>
public static class Localization
{
    static readonly Dictionary<string, string[]> Texts = [];
    static readonly List<string> LanguageList = [];
    static int _current;

    /// <summary>Raised when the language has changed or texts were loaded.</summary>
    public static event Action? Changed;

    public static IReadOnlyList<string> Languages => LanguageList;
    public static IReadOnlyCollection<string> Keys => Texts.Keys;

    /// <summary>"한국어", "English" or "中文". Setting a language without a column changes nothing.</summary>
    public static string Language
    {
        get => _current < LanguageList.Count ? LanguageList[_current] : "";
        set
        {
            var at = LanguageList.IndexOf(value);
            if (at < 0 || at == _current)
                return;
            _current = at;
            ApplyLanguage();
        }
    }

    /// <summary>Loads a table in place of all texts. With <paramref name="merge"/> it only adds texts and replaces those with the same key.</summary>
    /// <returns>false if the text is no table with a "KEY" column; then nothing has changed</returns>
    public static bool Load(string csv, bool merge)
    {
        var reader = new CsvReader(csv);
        var row = new List<string>();
        if (!reader.Read(row) || row.Count < 2 || row[0].TrimStart('\uFEFF').Trim() != "KEY")
            return false;
        if (!merge)
        {
            Texts.Clear();
            var language = Language;
            LanguageList.Clear();
            for (var i = 1; i < row.Count; i++)
                FindOrAddColumn(row[i]);
            _current = Math.Max(0, LanguageList.IndexOf(language));
        }
        var columns = new int[row.Count];
        for (var i = 1; i < row.Count; i++)
            columns[i] = FindOrAddColumn(row[i]);
        while (reader.Read(row))
        {
            if (row[0].Length == 0)
                continue;
            // A merged table may add a language. Texts that the merged table does not contain then lack that column, which Get allows.
            Texts.TryGetValue(row[0], out var known);
            var texts = new string[LanguageList.Count];
            known?.CopyTo(texts, 0);
            for (var i = 1; i < row.Count && i < columns.Length; i++)
                texts[columns[i]] = row[i].Replace("\\n", "\n", StringComparison.Ordinal);
            Texts[row[0]] = texts;
        }
        ApplyLanguage();
        return true;
    }

    public static bool Has(string key) => Texts.ContainsKey(key);

    /// <summary>The text of a key; null for an empty key. An unknown key is logged as an error and returned: check <see cref="Has"/> first where it may be missing.</summary>
    public static string? Get(string? key)
    {
        if (string.IsNullOrEmpty(key))
            return null;
        if (!Texts.TryGetValue(key, out var texts))
        {
            if (Texts.Count > 0)
                Log.ErrorOnce($"There is no text {key}");
            return key;
        }
        var text = _current < texts.Length ? texts[_current] : null;
        if (!string.IsNullOrEmpty(text))
            return text;
        return !string.IsNullOrEmpty(texts[0]) ? texts[0] : key;
    }

    /// <summary>
    /// Returns a text with its placeholders {0}, {1:N0} ... filled, and resolves forms such as "(s)". Returns the unfilled text if the values do not fit.
    /// </summary>
    public static string Format(string key, params ReadOnlySpan<object?> values)
    {
        var text = Get(key) ?? "";
        try { return WordForms.Settle(string.Format(CultureInfo.InvariantCulture, text, values)); }
        catch (FormatException)
        {
            Log.ErrorOnce($"The text of {key} does not fit {values.Length} values");
            return text;
        }
    }

    /// <summary>Removes all texts and languages.</summary>
    public static void Clear()
    {
        Texts.Clear();
        LanguageList.Clear();
        _current = 0;
    }

    /// <summary>Makes numbers, dates and the order of names follow the game's language, whatever the computer's region. Then raises <see cref="Changed"/>.</summary>
    static void ApplyLanguage()
    {
        var culture = CultureInfo.GetCultureInfo(Language switch { "한국어" => "ko-KR", "中文" => "zh-CN", _ => "en-US" });
        CultureInfo.CurrentCulture = culture;
        CultureInfo.DefaultThreadCurrentCulture = culture;
        Changed?.Invoke();
    }

    static int FindOrAddColumn(string language)
    {
        language = language.Trim();
        var at = LanguageList.IndexOf(language);
        if (at >= 0)
            return at;
        LanguageList.Add(language);
        return LanguageList.Count - 1;
    }
}
