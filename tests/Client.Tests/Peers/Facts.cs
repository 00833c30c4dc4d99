using System.Collections;
using System.Reflection;
using System.Text.RegularExpressions;
using LocalServer;
using VYRShareLib;

namespace ClientTests;

/// <summary>Real ids and names from tables and messages. Members with the same meaning share a subject, such as "zid" for "targetzId" and "npczId".</summary>
sealed partial class Facts
{
    /// <summary>Number of values from messages that are kept for each subject. The oldest is dropped first.</summary>
    const int MostRecent = 120;

    static readonly Dictionary<string, string> Subjects = [];

    /// <summary>For each subject, the rows and records that have a value for it. Each row or record maps its subjects to their values.</summary>
    readonly Dictionary<string, List<Dictionary<string, object>>> _rows = [];
    readonly List<string> _subjects = [];
    readonly Dictionary<Type, List<object>> _records = [];

    public static Facts OfTables => field ??= ReadTables();

    public static string SubjectOf(string member)
    {
        if (Subjects.TryGetValue(member, out var known))
            return known;
        var name = Suffix().Replace(member, "");
        // The id of a stack, as in "item_mId". An "itemId" is the id of a table row.
        var isStackId = name.Contains("mId") && !name.Contains("temId") && name != "bmId";
        return Subjects[member] = isStackId ? "mid" : name.ToLowerInvariant() switch
        {
            var lower when lower.Contains("zid") => "zid",
            var lower when lower.Contains("guid") => "charguid",
            var lower when lower.EndsWith("name") => lower.Contains("guild") ? "guildname" : "name",
            var lower when lower.EndsWith("id") && Array.Find(["itemid", "zoneid", "questid", "skillid", "guildid", "petid", "characterid"], lower.EndsWith) is { } kind => kind,
            var lower => lower,
        };
    }

    /// <summary>Adds the values of a message or record and of all that it contains. Skips pings, whose real time would make each run different.</summary>
    public void Hear(object? value)
    {
        if (value is IEnumerable items and not string)
        {
            foreach (var item in value is IDictionary map ? map.Values : items)
                Hear(item);
        }
        else if (value is not (null or SC_Ping) && Messages.FieldsOf(value.GetType()) is { Length: > 0 } fields)
        {
            Keep(_records, value.GetType(), value, MostRecent);
            Note(value, fields, MostRecent);
            foreach (var field in fields)
                Hear(field.GetValue(value));
        }
    }

    public void Add(string subject, object value) => Add(new() { [subject] = value }, MostRecent);

    /// <summary>Returns a random row with a value for the subject, or null. A subject without rows is sometimes changed to a random one first.</summary>
    public Dictionary<string, object>? Row(ref string subject, Random random)
    {
        if (!_rows.ContainsKey(subject) && _subjects.Count > 0 && random.Next(4) == 0)
            subject = _subjects[random.Next(_subjects.Count)];
        return _rows.TryGetValue(subject, out var rows) ? rows[random.Next(rows.Count)] : null;
    }

    public object? Record(Type type, Random random) => _records.TryGetValue(type, out var records) ? records[random.Next(records.Count)] : null;

    void Note(object owner, IEnumerable<FieldInfo> fields, int most)
    {
        Dictionary<string, object> row = [];
        foreach (var field in fields)
        {
            if (field.GetValue(owner) is not ((int or long or short or byte or string or VYRVector) and not (0 or 0L or "") and var value))
                continue;
            // Skips session keys. They don't depend on the seed, so runs with the same seed would differ.
            if (field.Name.EndsWith("sessionKey", StringComparison.OrdinalIgnoreCase))
                continue;
            row[SubjectOf(field.Name)] = value;
            if (field.Name == "id")
                row[SubjectOf(Suffix().Replace(owner.GetType().Name, "") + "Id")] = value;
        }
        Add(row, most);
    }

    void Add(Dictionary<string, object> row, int most)
    {
        foreach (var subject in row.Keys)
        {
            if (!_rows.ContainsKey(subject))
                _subjects.Add(subject);
            Keep(_rows, subject, row, most);
        }
    }

    static void Keep<TKey, T>(Dictionary<TKey, List<T>> lists, TKey key, T value, int most) where TKey : notnull
    {
        if (!lists.TryGetValue(key, out var list))
            lists[key] = list = [];
        if (list.Count == most)
            list.RemoveAt(0);
        list.Add(value);
    }

    static Facts ReadTables()
    {
        var facts = new Facts();
        HashSet<object> seen = new(ReferenceEqualityComparer.Instance);
        Queue<object?> waiting = new(ServerTables.All.enumLoaders.Values.OrderBy(loader => loader.GetType().Name, StringComparer.Ordinal));
        while (waiting.TryDequeue(out var value))
        {
            if (value is null or string or ValueType or DataManager || !seen.Add(value))
                continue;
            if (value is IEnumerable items)
            {
                foreach (var item in value is IDictionary map ? map.Values : items)
                    waiting.Enqueue(item);
            }
            else if (value.GetType().Assembly == typeof(DataManager).Assembly)
            {
                // Skips fields that are not in the table files: their values, such as a shader's id, depend on earlier tests.
                var fields = value.GetType().GetFields(BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic)
                    .Where(field => !field.IsDefined(typeof(JsonIgnoreAttribute))).OrderBy(field => field.Name, StringComparer.Ordinal).ToList();
                facts.Note(value, fields.Where(field => field.FieldType.IsPrimitive), int.MaxValue);
                foreach (var field in fields.Where(field => !field.FieldType.IsValueType))
                    waiting.Enqueue(field.GetValue(value));
            }
        }
        return facts;
    }

    [GeneratedRegex("^<|>k__BackingField$|(List|Dic|Data|Table|Info|Header|Setting|Event|[0-9])+$")]
    private static partial Regex Suffix();
}
