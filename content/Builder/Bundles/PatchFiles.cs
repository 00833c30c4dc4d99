/*
 * Write creates two small text files in the output folder and then mirrors the movies into its
 * "external" subfolder, together with a binary list of their names and MD5 hashes. Files go
 * through Change.WriteIfChanged, so unchanged ones are not rewritten.
 */
using System.Security.Cryptography;
using System.Text;

namespace Builder.Bundles;

/// <summary>Writes the version files and the movies for the patch server, and deletes old movies.</summary>
sealed class PatchFiles(string root, string output)
{
    /// <summary>
    /// Goes into both text files, so that they agree. It is separate from the revision passed to
    /// Write, which only selects the bundle folder in the URL.
    /// </summary>
    const int ClientRevision = 1;

    /// <summary>Of two movies with the same name, the one in the first folder is used.</summary>
    static readonly string[] MovieFolders = ["content/movies", "artifacts/movies"];

    public void Write(int revision)
    {
        // The local server replaces the names in single braces.
        WriteText("VersionInfo.txt", $$"""
            RecentVersionURL = {PatchServer}/
            Revision = {{ClientRevision}}
            LoginServerURL = {LoginServer}
            LoginServerPort = {LoginServerPort}
            AssetBundleServerURL = {PatchServer}/bundles/{{revision}}/
            ExternalDataURL = {PatchServer}/external/

            """);
        WriteText("RecentVersion.txt", $"{ClientRevision}\n");
        WriteMovies();
    }

    void WriteMovies()
    {
        var to = Path.Combine(output, "external");
        // DistinctBy keeps the first file of each name, so it must see the folders in their
        // declared order, before sorting. The sort makes the list independent of the order in
        // which the file system returns files.
        string[] movies = [.. MovieFolders.Select(folder => Path.Combine(root, folder)).Where(Directory.Exists).SelectMany(Directory.GetFiles)
            .Where(file => Path.GetFileName(file) != "stamp").DistinctBy(Path.GetFileName).Order(StringComparer.Ordinal)];
        using var list = new MemoryStream();
        using (var writer = new BinaryWriter(list, Encoding.UTF8, leaveOpen: true))
        {
            // The list holds a 32-bit count, then for each movie its length-prefixed name and the
            // 16 bytes of its hash.
            writer.Write(movies.Length);
            foreach (var movie in movies)
            {
                var bytes = File.ReadAllBytes(movie);
                Change.WriteIfChanged(Path.Combine(to, Path.GetFileName(movie)), bytes);
                writer.Write(Path.GetFileName(movie));
                writer.Write(MD5.HashData(bytes));
            }
        }
        Change.WriteIfChanged(Path.Combine(to, "external.md5"), list.ToArray());
        // Writing the list first ensures that this folder exists even when there are no movies.
        foreach (var old in Directory.GetFiles(to).Where(file => Path.GetFileName(file) != "external.md5" && !movies.Any(movie => Path.GetFileName(movie) == Path.GetFileName(file))))
            File.Delete(old);
    }

    void WriteText(string file, string text) => Change.WriteIfChanged(Path.Combine(output, file), Encoding.UTF8.GetBytes(text.ReplaceLineEndings("\n")));
}
