/*
 * Serves table text and bytes straight from disk, and is what DataManager.Loader falls back to
 * when no other source is set.
 */
namespace VYRShareLib;

/// <summary>Reads plain files.</summary>
public class DataLoader : IDataLoader
{
    /// <summary>
    /// Each entry is a pair: file name without extension, then text. Subfolders are not searched.
    /// </summary>
    public string[][] ToStringFromFiles(string dataFilePath, string searchPattern) =>
        [.. Directory.GetFiles(dataFilePath, searchPattern.Length == 0 ? "*" : searchPattern)
            .Select(file => new[] { Path.GetFileNameWithoutExtension(file), File.ReadAllText(file) })];

    public string ToStringFromFile(string dataFilePath)
    {
        if (File.Exists(dataFilePath))
            return File.ReadAllText(dataFilePath);
        VYRLog.Error(dataFilePath + " 파일이 없습니다.");
        return "";
    }

    /// <summary>
    /// A missing file gives null without a log entry.
    /// </summary>
    public byte[]? ToBytesFromFile(string dataFilePath) => File.Exists(dataFilePath) ? File.ReadAllBytes(dataFilePath) : null;

    public bool FileExists(string dataFilePath) => File.Exists(dataFilePath);
}
