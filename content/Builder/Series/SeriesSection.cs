namespace Builder.Series;

/// <summary>Writes generated rows into a handwritten table, between two marker comments.</summary>
static class SeriesSection
{
    /// <summary>Replaces the rows between the two comments that mark a section of the file.</summary>
    /// <param name="name">the section's name in these comments</param>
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

    /// <summary>Returns a table row as JSON, without the members whose value is 0, false or null.</summary>
    public static string Row(params (string Member, object? Value)[] members)
    {
        var given = members.Where(member => member.Value is not (null or 0 or false));
        return "{ " + string.Join(", ", given.Select(member => $"\"{member.Member}\": {Text(member.Value!)}")) + " }";
    }

    /// <summary>Formats a value as JSON. Texts must not contain quotes or backslashes, because they are not escaped.</summary>
    static string Text(object value) =>
        value switch
        {
            // False needs no case, because Row leaves it out.
            true => "true",
            Raw raw => raw.Text,
            int[] numbers => $"[{string.Join(", ", numbers)}]",
            string or Enum => $"\"{value}\"",
            _ => value.ToString()!,
        };

    /// <summary>A value that is already JSON, such as an object within the row.</summary>
    public sealed record Raw(string Text);
}
