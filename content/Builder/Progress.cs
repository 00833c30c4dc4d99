namespace Builder;

/// <summary>Tells on a terminal what is being made, and how much of it is there.</summary>
sealed class Progress
{
    static readonly List<Progress> All = [];

    /// <summary>A step of the build has no terminal of its own: who starts the build may name his.</summary>
    static readonly TextWriter? Terminal = !Console.IsOutputRedirected ? Console.Out
        : Environment.GetEnvironmentVariable("PROGRESS_TERMINAL") is { Length: > 0 } terminal ? new StreamWriter(terminal) { AutoFlush = true } : null;

    readonly string _what;
    readonly int _count;
    int _made;

    Progress(string what, int count)
    {
        _what = what;
        _count = count;
    }

    /// <param name="what">what each step makes one of</param>
    public static Progress Of(string what, int count)
    {
        var progress = new Progress(what, count);
        lock (All) All.Add(progress);
        return progress;
    }

    public void Step()
    {
        lock (All)
        {
            _made++;
            var left = All.Where(progress => progress._made < progress._count).Select(progress => $"{progress._what} {progress._made} of {progress._count}");
            Show(left.Any() ? $"Making {string.Join(", ", left)}" : "");
        }
    }

    /// <summary>Clears the line for words that stay.</summary>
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
