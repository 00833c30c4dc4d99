using System.Text;

namespace VYRShareLib;

/// <summary>Texts for web pages by their key. Only the web tool has them.</summary>
[TableRecord]
public partial class LoaderWebLocal : BaseLoader
{
    [Index(0)] public virtual Dictionary<string, LocalizationData>? localizationDict { get; set; }

    /// <summary>Reads the CSV files of a directory: key, Korean, Chinese, English. Keeps the first row of each key.</summary>
    public override void Read(string localizationDataPath)
    {
        if (!Directory.Exists(localizationDataPath))
            return;
        var texts = new Dictionary<string, LocalizationData>();
        localizationDict = texts;
        foreach (var file in Directory.EnumerateFiles(localizationDataPath).Where(file => Path.GetExtension(file) == ".csv"))
        {
            foreach (var line in File.ReadAllText(file, Encoding.UTF8).Split("\r\n").Skip(1).Where(line => line.Length > 0))
            {
                // Every comma separates, also between quotes.
                var fields = line.Split(',');
                if (fields.Length < 4)
                    throw new InvalidDataException($"{file}: the line \"{line}\" has fewer than four fields.");
                texts.TryAdd(Unquote(fields[0]), new LocalizationData { korean = Unquote(fields[1]), chinese = Unquote(fields[2]), english = Unquote(fields[3]) });
            }
        }
    }

    static string Unquote(string field) => field.Replace("\"", "", StringComparison.Ordinal);
}
