using System.Reflection;
using Builder.Bundles;
using Engine;
using VYRShareLib;

namespace Builder.Tables;

/// <summary>Checks that content/texts has a text for each text key in the tables.</summary>
sealed class TextCheck(string folder)
{
    /// <summary>Entry among the text keys of loading screens that are for adults only.</summary>
    const string AdultMark = "TipAdultOnly";

    /// <summary>Table and member in which each text key was found first, for error messages.</summary>
    readonly Dictionary<string, string> _places = [];

    public void Add(TableRows table)
    {
        foreach (var member in table.RowType.GetProperties().Where(member => member.GetCustomAttribute<TextKeyAttribute>() != null))
        {
            foreach (var row in table.Rows)
            {
                var keys = member.GetValue(row) switch
                {
                    string key => [key],
                    IEnumerable<string> list => list,
                    _ => [],
                };
                // Skips AdultMark, because it has no text.
                foreach (var key in keys.Where(key => !string.IsNullOrEmpty(key) && key != AdultMark))
                    _places.TryAdd(key!, $"{table.Table}.{member.Name}");
            }
        }
    }

    /// <summary>Returns an error for each key whose text is missing in at least one language.</summary>
    public IEnumerable<string> FindGaps()
    {
        var faults = ReadFaults();
        foreach (var (key, place) in _places)
        {
            if (!faults.TryGetValue(key, out var fault))
                yield return $"{place}: {key} has no text";
            else if (fault != null)
                yield return $"{place}: {fault}";
        }
    }

    /// <summary>Returns all text keys, each with its row's error or null.</summary>
    Dictionary<string, string?> ReadFaults()
    {
        var faults = new Dictionary<string, string?>();
        var row = new List<string>();
        foreach (var file in Directory.EnumerateFiles(folder, "*.csv"))
        {
            var reader = new CsvReader(File.ReadAllText(file));
            reader.Read(row);
            var columns = row.Count;
            if (columns == 1)
                throw new TableSourceException($"content/texts/{Path.GetFileName(file)}: its columns need commas between them, not semicolons or tabs");
            while (reader.Read(row))
                faults[row[0]] = TextTable.FaultOf(row, columns, file);
        }
        return faults;
    }
}
