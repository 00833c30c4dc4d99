using System.Text;

namespace Builder.Series;

/// <summary>Creates a table's JSON source, laid out like those written by hand.</summary>
sealed class SeriesFile(string table)
{
    readonly List<string> _rows = [];

    public void Add(params (string Member, object Value)[] row) =>
        _rows.Add("    { " + string.Join(", ", row.Select(member => $"\"{member.Member}\": {member.Value}")) + " }");

    public void Write(string path) =>
        Write(path, table, $"{{\n  \"//\": \"Made by 'series' of content/Builder: change the formulas there.\",\n  \"{table}\": [\n{string.Join(",\n", _rows)}\n  ]\n}}\n");

    /// <summary>Writes a file if its text has changed, and prints whether it has.</summary>
    public static void Write(string path, string part, string text)
    {
        var isSame = File.Exists(path) && File.ReadAllText(path) == text;
        if (!isSame)
            File.WriteAllText(path, text, new UTF8Encoding(encoderShouldEmitUTF8Identifier: false));
        Console.WriteLine($"{(isSame ? "as before" : "CHANGED  ")}  {Path.GetFileName(path)}: {part}");
    }
}
