using System.Security.Cryptography;
using System.Text;

namespace Builder;

/// <summary>Remembers in a folder what its files were made from.</summary>
static class Stamp
{
    /// <summary>Empties the folder and fills it anew, unless it is still the work of the same sources.</summary>
    /// <param name="root">names of sources count from here, so that every checkout gives the same stamp</param>
    public static void Renew(string folder, string root, IEnumerable<string> sources, Action build)
    {
        string file = Path.Combine(folder, "stamp"), stamp = Of(root, sources);
        if (File.Exists(file) && File.ReadAllText(file) == stamp) return;
        if (Directory.Exists(folder)) Directory.Delete(folder, recursive: true);
        Directory.CreateDirectory(folder);
        build();
        File.WriteAllText(file, stamp);
    }

    static string Of(string root, IEnumerable<string> sources)
    {
        using var hash = IncrementalHash.CreateHash(HashAlgorithmName.SHA256);
        foreach (string source in sources.Order(StringComparer.Ordinal))
        {
            hash.AppendData(Encoding.UTF8.GetBytes(Path.GetRelativePath(root, source).Replace('\\', '/')));
            hash.AppendData(File.ReadAllBytes(source));
        }
        return Convert.ToHexString(hash.GetHashAndReset());
    }
}
