namespace Builder;

static class Repository
{
    /// <summary>Returns the folder of the solution, which contains this program.</summary>
    public static string FindRoot()
    {
        var folder = AppContext.BaseDirectory;
        while (folder != null && !File.Exists(Path.Combine(folder, "Game.slnx")))
            folder = Path.GetDirectoryName(folder);
        return folder ?? throw new DirectoryNotFoundException($"{AppContext.BaseDirectory} lies outside of the repository");
    }
}
