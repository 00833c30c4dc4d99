namespace Builder;

static class Repository
{
    /// <summary>Finds the solution's folder by searching upwards from the program's own folder.</summary>
    public static string FindRoot()
    {
        var folder = AppContext.BaseDirectory;
        while (folder != null && !File.Exists(Path.Combine(folder, "Game.slnx")))
            folder = Path.GetDirectoryName(folder);
        return folder ?? throw new DirectoryNotFoundException($"{AppContext.BaseDirectory} lies outside of the repository");
    }
}
