using System.Text;

namespace Builder.Series;

/// <summary>A table source with a row on each line, as people write them too.</summary>
sealed class SeriesFile(string table)
{
    readonly List<string> _rows = [];

    public void Add(params (string Member, object Value)[] row) =>
        _rows.Add("    { " + string.Join(", ", row.Select(member => $"\"{member.Member}\": {member.Value}")) + " }");

    public void Write(string path) =>
        Write(path, table, $"{{\n  \"//\": \"Made by 'series' of content/Builder: change the formulas there.\",\n  \"{table}\": [\n{string.Join(",\n", _rows)}\n  ]\n}}\n");

    /// <summary>Writes a file and tells whether that has changed it.</summary>
    public static void Write(string path, string part, string text)
    {
        var isSame = File.Exists(path) && File.ReadAllText(path) == text;
        if (!isSame)
            File.WriteAllText(path, text, new UTF8Encoding(false));
        Console.WriteLine($"{(isSame ? "as before" : "CHANGED  ")}  {Path.GetFileName(path)}: {part}");
    }
}
