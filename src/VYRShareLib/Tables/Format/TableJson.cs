using System.Text.Json;

namespace VYRShareLib;

/// <summary>Reads table rows from JSON sources.</summary>
public static class TableJson
{
    /// <summary>Allows comments and trailing commas, because people write these files.</summary>
    static readonly JsonDocumentOptions options = new() { CommentHandling = JsonCommentHandling.Skip, AllowTrailingCommas = true };

    public static JsonDocument Parse(string text) => JsonDocument.Parse(text, options);

    public static T? Read<T>(JsonElement json) => TableFormatter<T>.Instance.ReadJson(json);

    /// <summary>Reads a table. Errors in it also name the table.</summary>
    internal static T ReadTable<T>(string name, JsonElement json, Func<JsonElement, T> read)
    {
        try
        {
            return read(json);
        }
        catch (Exception e) when (IsBadValue(e))
        {
            throw TableSourceException.At(name, e);
        }
    }

    /// <summary>Returns the members of an object, except for remarks such as "//why".</summary>
    public static IEnumerable<JsonProperty> ReadMembers(JsonElement json)
    {
        Require(json, JsonValueKind.Object);
        return json.EnumerateObject().Where(member => !IsRemark(member.Name));
    }

    /// <summary>Returns the name of a row in error messages: its first member, which is its id, or else its number.</summary>
    public static string NameOf(JsonElement row, int number)
    {
        if (row.ValueKind != JsonValueKind.Object)
            return $"{number}";
        // A row without members gives an empty id, whose ValueKind is Undefined.
        var id = ReadMembers(row).FirstOrDefault();
        return id.Value.ValueKind is JsonValueKind.String or JsonValueKind.Number ? $"{id.Name} {id.Value}" : $"{number}";
    }

    internal static void Require(JsonElement json, JsonValueKind kind)
    {
        if (json.ValueKind != kind)
            throw new TableSourceException($"{json.ValueKind} stands where {kind} is needed");
    }

    /// <summary>Whether a member is a remark, such as "//why", which explains a row and is not read.</summary>
    internal static bool IsRemark(string name) => name.StartsWith("//", StringComparison.Ordinal);

    internal static bool IsBadValue(Exception e) =>
        e is TableSourceException or JsonException or FormatException or InvalidOperationException or OverflowException or ArgumentException;

    internal static IEnumerable<T> ReadItems<T>(JsonElement json)
    {
        Require(json, JsonValueKind.Array);
        var formatter = TableFormatter<T>.Instance;
        var index = 0;
        foreach (var element in json.EnumerateArray())
        {
            T? item;
            try
            {
                item = formatter.ReadJson(element);
            }
            catch (Exception e) when (IsBadValue(e))
            {
                throw TableSourceException.At($"[{NameOf(element, index)}]", e);
            }
            yield return item!;
            index++;
        }
    }
}
