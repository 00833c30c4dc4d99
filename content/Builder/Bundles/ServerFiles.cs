/*
 * Mirrors the files directly inside each subfolder of content/tables, and the generated
 * pathnodedata, into output folders of the same names.
 */
namespace Builder.Bundles;

/// <summary>Copies tables and navmeshes to the folder that the servers read. Deletes copies of deleted files.</summary>
sealed class ServerFiles(string root, string output)
{
    public void Write()
    {
        var tables = Directory.GetDirectories(Path.Combine(root, "content", "tables"));
        var grounds = Path.Combine(root, "artifacts", "content", "data", "table", "pathnodedata");
        foreach (var folder in tables.Append(grounds))
        {
            var copies = Path.Combine(output, Path.GetFileName(folder));
            foreach (var file in Directory.GetFiles(folder))
                Change.WriteIfChanged(Path.Combine(copies, Path.GetFileName(file)), File.ReadAllBytes(file));
            // Runs after the copying, which creates the folder if needed. A copy stays only while
            // its source folder has a file of that name.
            foreach (var copy in Directory.GetFiles(copies).Where(copy => !File.Exists(Path.Combine(folder, Path.GetFileName(copy)))))
                File.Delete(copy);
        }
    }
}
