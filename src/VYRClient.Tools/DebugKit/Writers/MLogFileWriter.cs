/*
 * Keeps one log file open and replaces its closing text with each new record plus the same closing
 * text. Init has to run before Write, and Dispose closes the file.
 */
using System.Globalization;
using System.Text;
using Engine;

namespace Dowlit;

/// <summary>Writes records to a JSON or XML file, which is valid after each record.</summary>
public class MLogFileWriter : MLogWriter, IDisposable
{
    public enum LogFileType { JSON, XML }

    const string JsonStart = "{\"root\":[\n", JsonEnd = "]}", XmlStart = "<root>\n", XmlEnd = "</root>";

    /// <summary>
    /// Static, so writers and repeated Init calls within one run resolve $TIME to the same name.
    /// </summary>
    static readonly string _startTime = DateTime.Now.ToString("yyyy_MM_dd HH_mm_ss", CultureInfo.InvariantCulture);

    public string? logPath;
    public LogFileType logFileType;

    FileStream? _file;
    int _index;

    public string FullPath => $"{UserFiles.Folder}/{Resolve(logPath, _startTime)}.{logFileType.ToString().ToLowerInvariant()}";

    public override void SetDefault() => logPath = "$TIME";

    public override void Init()
    {
        Dispose();
        Directory.CreateDirectory(Path.GetDirectoryName(FullPath)!);
        _file = new FileStream(FullPath, FileMode.OpenOrCreate, FileAccess.ReadWrite, FileShare.Read);
        // An existing file keeps its records, and new ones are added after them.
        if (_file.Length == 0)
            Overwrite(_file, 0, logFileType == LogFileType.XML ? XmlStart + XmlEnd : JsonStart + JsonEnd);
    }

    public override void Write(MLogData record)
    {
        var file = _file ?? throw new InvalidOperationException("The log file is not open");
        _index++;
        if (logFileType == LogFileType.XML)
            Overwrite(file, XmlEnd.Length, $"{record.ToXMLString(_index)}\n{XmlEnd}");
        else if (file.Length <= JsonStart.Length + JsonEnd.Length)
            Overwrite(file, JsonEnd.Length, $"{record.ToJSONString(_index)}\n{JsonEnd}");
        else
            // The extra byte is the line break before JsonEnd.
            Overwrite(file, JsonEnd.Length + 1, $",\n{record.ToJSONString(_index)}\n{JsonEnd}");
    }

    public void Dispose()
    {
        _file?.Dispose();
        _file = null;
    }

    /// <summary>
    /// Writes over the last bytes of the file. The new text must be at least as long as what it
    /// replaces, or old bytes would remain at the end.
    /// </summary>
    static void Overwrite(FileStream file, int lastBytes, string text)
    {
        file.Seek(-lastBytes, SeekOrigin.End);
        file.Write(Encoding.UTF8.GetBytes(text));
        file.Flush();
    }
}
