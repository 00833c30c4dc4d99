using System.Diagnostics;
using System.Text;
using System.Xml.Serialization;
using Engine;

namespace M;

public static class MUtilFile
{
    public static bool IsInMacOS => OperatingSystem.IsMacOS();
    public static bool IsInWinOS => OperatingSystem.IsWindows();

    [PublicAPI]
    public static void SaveFileWithXML(string filePath, object data)
    {
        using var bytes = new MemoryStream();
        using (var writer = new StreamWriter(bytes, Encoding.UTF8))
            new XmlSerializer(data.GetType()).Serialize(writer, data);
        UserFiles.WriteAtomically(filePath, bytes.ToArray());
    }

    [PublicAPI] public static void SaveFile(string filePath, string data) => UserFiles.WriteAtomically(filePath, [.. Encoding.UTF8.Preamble, .. Encoding.UTF8.GetBytes(data)]);

    /// <summary>Shows a file or folder in the desktop's file browser.</summary>
    [PublicAPI]
    public static void Open(string path)
    {
        if (IsInWinOS)
            OpenInWin(path);
        else if (IsInMacOS)
            OpenInMac(path);
        else
            Start("xdg-open", Directory.Exists(path) ? Path.GetFullPath(path) : Path.GetDirectoryName(Path.GetFullPath(path))!);
    }

    [PublicAPI]
    public static void OpenInMac(string path)
    {
        path = Path.GetFullPath(path.Replace('\\', '/'));
        Start("open", Directory.Exists(path) ? [path] : ["-R", path]);
    }

    [PublicAPI]
    public static void OpenInWin(string path) => Start("explorer.exe", Directory.Exists(path) ? "/root," : "/select,", Path.GetFullPath(path).Replace('/', '\\'));

    static void Start(string program, params string[] arguments) => Process.Start(program, arguments).Dispose();
}
