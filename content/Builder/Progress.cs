namespace Builder;

/// <summary>Shows the progress of the long build steps in one line on the terminal.</summary>
sealed class Progress
{
    static readonly List<Progress> All = [];

    static readonly TextWriter? Terminal = OpenTerminal();

    readonly string _what;
    readonly int _count;
    int _made;

    Progress(string what, int count)
    {
        _what = what;
        _count = count;
    }

    /// <summary>Returns the terminal's writer; null if the output is redirected and PROGRESS_TERMINAL is not set.</summary>
    static TextWriter? OpenTerminal()
    {
        if (!Console.IsOutputRedirected)
            return Console.Out;
        // MSBuild redirects the output, so PROGRESS_TERMINAL can contain the terminal's path.
        var path = Environment.GetEnvironmentVariable("PROGRESS_TERMINAL");
        return string.IsNullOrEmpty(path) ? null : new StreamWriter(path) { AutoFlush = true };
    }

    /// <summary>Adds a build step to the progress line.</summary>
    /// <param name="what">what the step makes, in the plural</param>
    /// <param name="count">number of things that the step makes</param>
    public static Progress Of(string what, int count)
    {
        var progress = new Progress(what, count);
        lock (All) All.Add(progress);
        return progress;
    }

    /// <summary>Counts one more thing as made, and updates the progress line.</summary>
    public void Step()
    {
        lock (All)
        {
            _made++;
            string[] left = [.. All.Where(progress => progress._made < progress._count).Select(progress => $"{progress._what} {progress._made} of {progress._count}")];
            Show(left.Length > 0 ? $"Making {string.Join(", ", left)}" : "");
        }
    }

    /// <summary>Clears the progress line, and writes a line of text that stays.</summary>
    public static void Say(TextWriter to, string text)
    {
        lock (All)
        {
            Show("");
            to.WriteLine(text);
        }
    }

    static void Show(string line) => Terminal?.Write($"\r{line}\e[K");
}
