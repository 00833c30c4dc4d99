using System.Text;
using Engine;

namespace Builder.Bundles;

/// <summary>Joins text tables into one, because the game loads only one per frame.</summary>
static class TextTable
{
    /// <exception cref="BundleSourceException">A key appears twice, a row has too few or too many texts, or the tables have different languages.</exception>
    public static byte[] Join(IEnumerable<string> files)
    {
        var joined = new StringBuilder();
        var places = new Dictionary<string, string>();
        var head = "";
        foreach (var file in files)
        {
            var text = File.ReadAllText(file).ReplaceLineEndings("\n").TrimEnd('\n') + "\n";
            var rowsStart = text.IndexOf('\n') + 1;
            var ownHead = text[..rowsStart];
            if (joined.Length == 0)
            {
                head = ownHead;
                joined.Append(head);
            }
            else if (ownHead != head)
                throw new BundleSourceException($"{file} has other languages than the texts before it: {ownHead.TrimEnd()}");
            foreach (var key in KeysOf(file))
            {
                if (!places.TryAdd(key, file))
                    throw new BundleSourceException($"{file}: {key} stands in {places[key]} too");
            }
            joined.Append(text, rowsStart, text.Length - rowsStart);
        }
        return Encoding.UTF8.GetBytes(joined.ToString());
    }

    /// <summary>Returns the keys of a text table. Skips rows without a key.</summary>
    /// <exception cref="BundleSourceException">A row does not have one text for each language.</exception>
    public static IEnumerable<string> KeysOf(string file)
    {
        var reader = new CsvReader(File.ReadAllText(file));
        var row = new List<string>();
        reader.Read(row);
        var columns = row.Count;
        while (reader.Read(row))
        {
            if (row is not [{ Length: > 0 } key, ..])
                continue;
            if (FaultOf(row, columns, file) is { } fault)
                throw new BundleSourceException(fault);
            yield return key;
        }
    }

    /// <summary>Returns the error in a row, or null if the row is correct.</summary>
    public static string? FaultOf(List<string> row, int columns, string file)
    {
        var isComplete = row.Count == columns && !row.Contains("");
        return isComplete ? null : $"{Path.GetFileName(file)}: {row[0]} needs one text for each language; one with a comma stands in quotes";
    }
}
