using System.Text;

namespace Builder.Bundles;

/// <summary>Makes one table of texts out of several: the game reads one a frame.</summary>
static class TextTable
{
    public static byte[] Join(IEnumerable<string> files)
    {
        var joined = new StringBuilder();
        string head = "";
        foreach (string file in files)
        {
            string text = File.ReadAllText(file).ReplaceLineEndings("\n").TrimEnd('\n') + "\n";
            int rows = text.IndexOf('\n') + 1;
            if (joined.Length == 0) joined.Append(head = text[..rows]);
            else if (text[..rows] != head) throw new BundleSourceException($"{file} has other languages than the texts before it: {text[..rows].TrimEnd()}");
            joined.Append(text, rows, text.Length - rows);
        }
        return Encoding.UTF8.GetBytes(joined.ToString());
    }
}
