using Engine;

[assembly: Xunit.v3.Parallelization(Mode = Xunit.Sdk.ParallelMode.None)]
// The tests of a class run in the order of its source. By default, that order depends on the path of the assembly.
[assembly: Xunit.TestMethodOrderer(typeof(Xunit.v3.UnorderedTestMethodOrderer))]

namespace TestSupport;

/// <summary>Runs the real frame loop without a window, stepped by the test. A logged error fails the test unless <see cref="ExpectError"/> takes it.</summary>
public abstract class HeadlessGame : IDisposable
{
    protected readonly List<string> Errors = [];
    protected readonly List<string> Lines = [];
    readonly string _folder = Directory.CreateTempSubdirectory("game-test-").FullName;

    protected HeadlessGame()
    {
        App.Reset();
        Clock.IsStepped = true;
        // Resets the screen size, which an earlier test may have changed.
        Screen.TellSize(1920, 1080);
        UserFiles.Folder = _folder;
        StoredSettings.Reload();
        Log.Written += Keep;
    }

    /// <summary>Runs frames of a given length.</summary>
    protected void Frames(int count, float seconds = 1f / 60)
    {
        for (var i = 0; i < count; i++)
            Step(seconds);
    }

    protected void Seconds(float seconds, float frame = 1f / 60) => Frames((int)MathF.Ceiling(seconds / frame), frame);

    /// <summary>Runs frames until the condition holds. Fails after <paramref name="seconds"/> of game time.</summary>
    protected void Until(Func<bool> condition, float seconds = 30)
    {
        for (var left = seconds; left > 0; left -= 1f / 60)
        {
            if (condition())
                return;
            Step(1f / 60);
        }
        Assert.Fail($"Not within {seconds} s. Log: {string.Join('\n', Lines.TakeLast(20))}");
    }

    /// <summary>Removes a logged error that the test provoked. Fails if none contains <paramref name="part"/>.</summary>
    protected string ExpectError(string part)
    {
        var found = Errors.Find(e => e.Contains(part, StringComparison.Ordinal));
        Assert.True(found is not null, $"No error with \"{part}\" among:\n{string.Join('\n', Errors)}");
        Errors.Remove(found);
        return found;
    }

    /// <summary>Runs a frame once other threads have read all requested assets, so that assets arrive in the same frame on any machine.</summary>
    static void Step(float seconds)
    {
        SpinWait.SpinUntil(static () => !AssetReading.IsUnderWay);
        FrameLoop.Step(seconds);
    }

    void Keep(LogLevel level, string text)
    {
        lock (Lines)
        {
            Lines.Add(text);
            if (level == LogLevel.Error)
                Errors.Add(text);
        }
    }

    public virtual void Dispose()
    {
        App.Reset();
        Log.Written -= Keep;
        Directory.Delete(_folder, true);
        GC.SuppressFinalize(this);
        Assert.True(Errors.Count == 0, string.Join('\n', Errors));
    }
}
