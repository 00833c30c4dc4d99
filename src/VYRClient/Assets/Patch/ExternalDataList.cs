using System.Security.Cryptography;
using System.Text;
using Engine;

namespace VYRClient;

/// <summary>The names and MD5 checksums of the files that lie outside of the bundles.</summary>
public static class ExternalDataList
{
    const int SmallestEntry = 17;

    /// <summary>Reads the whole list. Of two equal names the first counts; one that is no bare file name is left out, which the log says.</summary>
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
            for (; count > 0; count--)
            {
                var name = reader.ReadString();
                var md5 = reader.ReadBytes(MD5.HashSizeInBytes);
                if (md5.Length < MD5.HashSizeInBytes)
                    return null;
                if (!BundleCache.IsSafePart(name))
                    Log.Warning($"The list of external files names one that is refused: {name}");
                else if (names.Add(name))
                    files.Add((name, Convert.ToHexString(md5)));
            }
            return files;
        }
        catch (Exception error) when (error is IOException or FormatException or ArgumentException)
        {
            return null;
        }
    }

    /// <summary>The checksums of a folder's own files. One that cannot be read has an empty one.</summary>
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
