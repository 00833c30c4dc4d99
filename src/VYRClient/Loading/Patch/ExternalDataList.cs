using System.Security.Cryptography;
using System.Text;
using Engine;

namespace VYRClient;

/// <summary>Lists files outside the bundles with their MD5 checksums.</summary>
public static class ExternalDataList
{
    const int SmallestEntry = 17;

    /// <summary>Parses the server's list. Skips repeated and unsafe file names.</summary>
    /// <returns>null when the list is damaged</returns>
    public static List<(string Name, string Md5)>? Parse(byte[] bytes)
    {
        var files = new List<(string, string)>();
        var names = new HashSet<string>();
        using var reader = new BinaryReader(new MemoryStream(bytes), Encoding.UTF8);
        try
        {
            var count = reader.ReadInt32();
            if (count < 0 || count > bytes.Length / SmallestEntry)
                return null;
            for (var i = 0; i < count; i++)
            {
                var name = reader.ReadString();
                var md5 = reader.ReadBytes(MD5.HashSizeInBytes);
                if (md5.Length < MD5.HashSizeInBytes)
                    return null;
                if (!BundleCache.IsSafePart(name))
                {
                    Log.Warning($"The list of external files names one that is refused: {name}");
                    continue;
                }
                var isFirst = names.Add(name);
                if (isFirst)
                    files.Add((name, Convert.ToHexString(md5)));
            }
            return files;
        }
        catch (Exception error) when (error is IOException or FormatException or ArgumentException)
        {
            return null;
        }
    }

    /// <summary>Computes the checksums of a folder's files. Skips files that may be incomplete.</summary>
    /// <returns>the checksum for each file name, empty if the file cannot be read</returns>
    public static Dictionary<string, string> ReadFolder(string folder)
    {
        Directory.CreateDirectory(folder);
        return Directory.GetFiles(folder).Where(static file => !UserFiles.MayBeInWork(file)).ToDictionary(file => Path.GetFileName(file), ChecksumOf);
    }

    static string ChecksumOf(string path)
    {
        try
        {
            using var file = File.OpenRead(path);
            return Convert.ToHexString(MD5.HashData(file));
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            Log.Warning($"{path} cannot be read: {error.Message}");
            return "";
        }
    }
}
