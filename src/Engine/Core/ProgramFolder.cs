namespace Engine;

/// <summary>Finds folders beside or above the running program, such as the built content in a repository.</summary>
public static class ProgramFolder
{
    /// <summary>The folder with all that the game needs besides the program itself.</summary>
    /// <exception cref="DirectoryNotFoundException">the folder is missing or incomplete</exception>
    public static string Data => FindAbove("data", "resources/theme.xml") ?? throw new DirectoryNotFoundException("The game's folder data is missing or not whole: unpack or copy the whole game once more");

    /// <summary>Returns the nearest folder called <paramref name="name"/> that contains <paramref name="file"/>, or null.</summary>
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
