using System.Text.Json;

namespace VYRShareLib;

/// <summary>Reading table rows from JSON sources.</summary>
public static class TableJson
{
    /// <summary>Comments and trailing commas are welcome: people write these files.</summary>
    static readonly JsonDocumentOptions options = new() { CommentHandling = JsonCommentHandling.Skip, AllowTrailingCommas = true };

    public static JsonDocument Parse(string text) => JsonDocument.Parse(text, options);

    public static T? Read<T>(JsonElement json) => TableFormatter<T>.Instance.ReadJson(json);

    /// <summary>Reads a table of a file; a mistake then names the table as well.</summary>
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

    /// <summary>The members of an object without the remarks.</summary>
    public static IEnumerable<JsonProperty> ReadMembers(JsonElement json)
    {
        Require(json, JsonValueKind.Object);
        return json.EnumerateObject().Where(member => !IsRemark(member.Name));
    }

    /// <summary>Whoever edits a table finds a row by its first member, which is its id. What has none goes by its number.</summary>
    public static string NameOf(JsonElement row, int number)
    {
        if (row.ValueKind != JsonValueKind.Object)
            return $"{number}";
        var id = ReadMembers(row).FirstOrDefault();
        return id.Value.ValueKind is JsonValueKind.String or JsonValueKind.Number ? $"{id.Name} {id.Value}" : $"{number}";
    }

    internal static void Require(JsonElement json, JsonValueKind kind)
    {
        if (json.ValueKind != kind)
            throw new TableSourceException($"{json.ValueKind} stands where {kind} is needed");
    }

    /// <summary>A member such as "//why" explains a row and is not read.</summary>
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
