namespace Engine;

/// <summary>Finds what lies beside or above the program that runs, such as the built content in a repository.</summary>
public static class ProgramFolder
{
    /// <summary>All that the build has made for a running game, but for the program itself.</summary>
    /// <exception cref="DirectoryNotFoundException">it was never made whole</exception>
    public static string Data => FindAbove("data", "resources/theme.xml") ?? throw new DirectoryNotFoundException("The game's folder data is missing or not whole: unpack or copy the whole game once more");

    /// <summary>The nearest folder of a name that holds a certain file, or null.</summary>
    public static string? FindAbove(string name, string file)
    {
        for (var folder = AppContext.BaseDirectory; folder is not null; folder = Path.GetDirectoryName(folder))
        {
            if (File.Exists(Path.Combine(folder, name, file)))
                return Path.Combine(folder, name);
        }
        return null;
    }
}
