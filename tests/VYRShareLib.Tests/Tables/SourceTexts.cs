/*
 * Serves table texts from memory by file name alone, so the folder in a requested path does not
 * matter; an unknown name gives null, and requests for several files or for bytes find nothing.
 */
using VYRShareLib;

namespace VYRShareLibTests.Tables;

/// <summary>Table sources that a test writes itself, by file name.</summary>
sealed class SourceTexts : Dictionary<string, string>, IDataLoader
{
    public string? ToStringFromFile(string dataFilePath) => this.GetValueOrDefault(Path.GetFileName(dataFilePath));
    public bool FileExists(string dataFilePath) => ContainsKey(Path.GetFileName(dataFilePath));
    public string[][] ToStringFromFiles(string dataFilePath, string searchPattern) => [];
    public byte[]? ToBytesFromFile(string dataFilePath) => null;
}
