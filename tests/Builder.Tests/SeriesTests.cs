/*
 * Regenerates the tables and texts in a temporary copy of content/ and compares them with the
 * stored files, which stay untouched.
 */
using Builder.Series;

namespace Builder.Tests;

public sealed class SeriesTests : IDisposable
{
    readonly string _root = Directory.CreateTempSubdirectory("series").FullName;

    public void Dispose() => Directory.Delete(_root, recursive: true);

    /// <summary>Adding a monster regenerates the tables, and must not change other rows.</summary>
    [Fact]
    public void Generated_tables_equal_the_stored_ones()
    {
        string own = Path.Combine(Repository.FindRoot(), "content"), copy = Path.Combine(_root, "content");
        // Paths relative to content/ serve for both the copy and the comparison.
        string[] files = [.. new[] { "tables/GameData", "texts" }.SelectMany(folder => Directory.GetFiles(Path.Combine(own, folder))).Select(file => Path.GetRelativePath(own, file))];
        foreach (var file in files)
        {
            Directory.CreateDirectory(Path.GetDirectoryName(Path.Combine(copy, file))!);
            File.Copy(Path.Combine(own, file), Path.Combine(copy, file));
        }
        AllSeries.Write(_root);
        // Lists the names of differing files, so that a failure shows which tables to regenerate.
        Assert.Equal([], files.Where(file => File.ReadAllText(Path.Combine(own, file)) != File.ReadAllText(Path.Combine(copy, file))));
    }
}
