using System.Text.Json;

namespace VYRShareLib;

/// <summary>A row of a JSON source whose members are spread over several records. A member that none of them has is an error.</summary>
public sealed class SplitRow
{
    readonly JsonElement _json;
    readonly HashSet<string> _unread;

    internal SplitRow(JsonElement json)
    {
        _json = json;
        _unread = [.. TableJson.ReadMembers(json).Select(member => member.Name)];
    }

    internal List<object> Parts { get; } = [];

    /// <summary>Reads the members of the row that belong to this record.</summary>
    public T Read<T>() where T : class
    {
        var part = ((RecordFormatter<T>)TableFormatter<T>.Instance).ReadPart(_json, _unread);
        Parts.Add(part);
        return part;
    }

    internal void End()
    {
        if (_unread.Count > 0)
            throw new TableSourceException("no record has the member " + string.Join(", ", _unread));
    }
}
