namespace Builder.Series;

/// <summary>Rows from formulas in a table that people write too. They stand between two remarks.</summary>
static class SeriesSection
{
    public static void Write(string path, string name, IEnumerable<string> rows)
    {
        string text = File.ReadAllText(path), begin = $"    // {name}, made by 'series' of content/Builder:\n", end = $"    // End of {name}\n";
        int from = text.IndexOf(begin, StringComparison.Ordinal), to = text.IndexOf(end, StringComparison.Ordinal);
        if (from < 0 || to < from)
            throw new InvalidDataException($"{path} has no place for {name}");
        SeriesFile.Write(path, name, text[..(from + begin.Length)] + string.Concat(rows.Select(row => $"    {row},\n")) + text[to..]);
    }

    /// <summary>A row without the members that are 0, false or missing.</summary>
    public static string Row(params (string Member, object? Value)[] members) =>
        "{ " + string.Join(", ", members.Where(member => member.Value is not (null or 0 or false)).Select(member => $"\"{member.Member}\": {Text(member.Value!)}")) + " }";

    static string Text(object value) =>
        value switch
        {
            true => "true",
            Raw raw => raw.Text,
            int[] numbers => $"[{string.Join(", ", numbers)}]",
            string or Enum => $"\"{value}\"",
            _ => value.ToString()!,
        };

    /// <summary>A record within the row.</summary>
    public sealed record Raw(string Text);
}
