using System.Text;

namespace VYRShareLib;

/// <summary>Direct reads for the editors.</summary>
public static class EditorLoader
{
    /// <summary>The file's text, or an empty one with an error line when there is no such file.</summary>
    public static string ReadDataFromExternalFile(string dataFilePath, Encoding? encoding = null)
    {
        if (File.Exists(dataFilePath))
            return encoding == null ? File.ReadAllText(dataFilePath) : File.ReadAllText(dataFilePath, encoding);
        VYRLog.Error(dataFilePath + " 파일이 없습니다.");
        return "";
    }
}
