using System.Security.Cryptography;
using System.Text;

namespace Builder;

/// <summary>Remembers in a folder what its files were made from.</summary>
static class Stamp
{
    /// <summary>Empties the folder and fills it anew, unless it is still the work of the same sources.</summary>
    /// <param name="root">names of sources count from here, so that every checkout gives the same stamp</param>
    /// <param name="facts">what else it is made from</param>
    /// <param name="alsoFills">a second folder that goes with the first</param>
    public static void Renew(string folder, string root, IEnumerable<string> sources, Action build, string facts = "", string? alsoFills = null)
    {
        var file = Path.Combine(folder, "stamp");
        var stamp = Of(root, sources, facts);
        string[] folders = alsoFills is null ? [folder] : [folder, alsoFills];
        if (File.Exists(file) && File.ReadAllText(file) == stamp && folders.All(Directory.Exists))
            return;
        foreach (var emptied in folders)
        {
            if (Directory.Exists(emptied))
                Directory.Delete(emptied, recursive: true);
            Directory.CreateDirectory(emptied);
        }
        SharedBuildCache.Make(root, stamp, () =>
        {
            build();
            return folders.SelectMany(filled => Directory.GetFiles(filled, "*", SearchOption.AllDirectories));
        });
        File.WriteAllText(file, stamp);
    }

    public static string Of(string root, IEnumerable<string> sources, string facts = "")
    {
        using var hash = IncrementalHash.CreateHash(HashAlgorithmName.SHA256);
        hash.AppendData(Encoding.UTF8.GetBytes(facts));
        foreach (var source in sources.Order(StringComparer.Ordinal))
        {
            hash.AppendData(Encoding.UTF8.GetBytes(Path.GetRelativePath(root, source).Replace('\\', '/')));
            hash.AppendData(File.ReadAllBytes(source));
        }
        return Convert.ToHexString(hash.GetHashAndReset());
    }
}
