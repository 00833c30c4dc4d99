namespace Builder.Bundles;

/// <summary>Collects files that ship with the program, some needed before any download. Deletes others in the output folder.</summary>
sealed class ResourceStep(string root, string output)
{
    const string TextFile = "Localization.csv";

    static readonly string[] Atlases = ["kit", "logos"];

    /// <summary>Names of the tables whose texts the game needs before it loads the bundles.</summary>
    static readonly string[] Texts = ["common", "loading", "network", "start"];

    public void Run()
    {
        var files = FindFiles();
        Change.WriteIfChanged(Path.Combine(output, TextFile), TextTable.Join(Texts.Select(name => Path.Combine(root, "content", "texts", name + ".csv"))));
        foreach (var (name, source) in files)
            Change.WriteIfChanged(Path.Combine(output, name), File.ReadAllBytes(source));
        foreach (var file in Directory.GetFiles(output, "*", SearchOption.AllDirectories))
        {
            var name = Path.GetRelativePath(output, file).Replace('\\', '/');
            if (name != TextFile && !files.ContainsKey(name))
                File.Delete(file);
        }
    }

    /// <summary>Returns the source of each file to copy, by its path in the output folder.</summary>
    Dictionary<string, string> FindFiles()
    {
        var files = new Dictionary<string, string> { ["theme.xml"] = Path.Combine(root, "content", "theme.xml") };
        foreach (var file in Directory.GetFiles(Path.Combine(root, "content", "ui", "fragments"), "*.xml"))
            files[$"ui/fragments/{Path.GetFileName(file)}"] = file;
        var pictures = Path.Combine(root, "artifacts", "content", "pictures");
        string[] folders = [Path.Combine(root, "content", "resources"), Path.Combine(pictures, "icons", "DebugKit")];
        foreach (var folder in folders.Where(Directory.Exists))
        {
            foreach (var file in Directory.GetFiles(folder, "*", SearchOption.AllDirectories))
                files[Path.GetRelativePath(folder, file).Replace('\\', '/')] = file;
        }
        foreach (var atlas in Atlases)
        {
            foreach (var file in Directory.GetFiles(Path.Combine(pictures, "atlas"), $"{atlas}*"))
                files[$"atlas/{Path.GetFileName(file)}"] = file;
        }
        return files;
    }
}
