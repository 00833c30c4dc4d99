namespace Builder.Series;

/// <summary>Writes computed rows into a table source that also has rows written by hand. They are between two comments.</summary>
static class SeriesSection
{
    /// <summary>Replaces the rows of a section.</summary>
    /// <param name="name">the section's name in the two comments</param>
    public static void Write(string path, string name, IEnumerable<string> rows)
    {
        var text = File.ReadAllText(path);
        var begin = $"    // {name}, made by 'series' of content/Builder:\n";
        var end = $"    // End of {name}\n";
        var from = text.IndexOf(begin, StringComparison.Ordinal);
        var to = text.IndexOf(end, StringComparison.Ordinal);
        if (from < 0 || to < from)
            throw new InvalidDataException($"{path} has no place for {name}");
        SeriesFile.Write(path, name, text[..(from + begin.Length)] + string.Concat(rows.Select(row => $"    {row},\n")) + text[to..]);
    }

    /// <summary>Returns a row, without the members whose value is 0, false or null.</summary>
    public static string Row(params (string Member, object? Value)[] members)
    {
        var given = members.Where(member => member.Value is not (null or 0 or false));
        return "{ " + string.Join(", ", given.Select(member => $"\"{member.Member}\": {Text(member.Value!)}")) + " }";
    }

    /// <summary>Returns a value as JSON. It is never false, because rows leave that out. Texts must not contain quotes or backslashes.</summary>
    static string Text(object value) =>
        value switch
        {
            true => "true",
            Raw raw => raw.Text,
            int[] numbers => $"[{string.Join(", ", numbers)}]",
            string or Enum => $"\"{value}\"",
            _ => value.ToString()!,
        };

    /// <summary>A value that is already JSON, such as a record within the row.</summary>
    public sealed record Raw(string Text);
}
