using System.Security.Cryptography;
using System.Text;

namespace Builder;

/// <summary>Builds files again if their sources have changed. A file named "stamp" stores the sources' hash.</summary>
static class Stamp
{
    /// <summary>Empties a folder and fills it again if the sources have changed.</summary>
    /// <param name="root">the repository's folder; hashed paths are relative to it</param>
    /// <param name="alsoDependsOn">further text; the files are also built again if it changes</param>
    /// <param name="alsoFills">a second folder that is built together with the first</param>
    public static void Renew(string folder, string root, IEnumerable<string> sources, Action build, string alsoDependsOn = "", string? alsoFills = null)
    {
        var file = Path.Combine(folder, "stamp");
        var stamp = Of(root, sources, alsoDependsOn);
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
            return [.. folders.SelectMany(filled => Directory.GetFiles(filled, "*", SearchOption.AllDirectories))];
        });
        File.WriteAllText(file, stamp);
    }

    /// <summary>Returns a hash of the paths and contents of all sources, and of <paramref name="alsoDependsOn"/>.</summary>
    public static string Of(string root, IEnumerable<string> sources, string alsoDependsOn = "")
    {
        using var hash = IncrementalHash.CreateHash(HashAlgorithmName.SHA256);
        hash.AppendData(Encoding.UTF8.GetBytes(alsoDependsOn));
        foreach (var source in sources.Order(StringComparer.Ordinal))
        {
            hash.AppendData(Encoding.UTF8.GetBytes(Path.GetRelativePath(root, source).Replace('\\', '/')));
            hash.AppendData(File.ReadAllBytes(source));
        }
        return Convert.ToHexString(hash.GetHashAndReset());
    }
}
