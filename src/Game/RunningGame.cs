using System.Diagnostics;
using Engine;
using Engine.Desktop;
using LocalServer;
using VYRClient;

namespace Game;

/// <summary>The start of the game: wires client, servers and window as the options ask, and opens the first scene.</summary>
public sealed class RunningGame : IDisposable
{
    readonly Options _options;

    public RunningGame(Options options)
    {
        _options = options;
        Log.Written += static (level, text) => (level == LogLevel.Error ? Console.Error : Console.Out).WriteLine($"{level}: {text}");
        GameConfig.Edition = options.Edition;
        if (options.Account is { } account) QWAccountDesktop.AccountName = account;

        Servers = options.Server is null ? OwnServers.Start(options) : null;
        BuiltInResources.Use(options.Server is { } address ? address.TrimEnd('/') + "/" : OwnServers.VersionAddress(Servers));
        Scenes.AddSource(ClientScenes.All);
        if (!options.IsHeadless) GameWindow.Open("VYR", options.IsScripted);
        Scenes.LoadAsync(CIManager.SceneName, false);
    }

    /// <summary>None when the game plays on the servers of others.</summary>
    public LocalServers? Servers { get; }

    /// <summary>One frame of a given length.</summary>
    public void Step(float seconds)
    {
        if (_options.IsHeadless) FrameLoop.Step(seconds);
        else GameWindow.Step(seconds);
    }

    /// <summary>Plays in real time, until the game quits.</summary>
    public void Play()
    {
        if (_options.IsHeadless) PlayHeadless();
        else GameWindow.Run();
    }

    public void Dispose()
    {
        if (!_options.IsHeadless) GameWindow.Close();
        if (Servers is not null) OwnServers.Stop(Servers);
    }

    static void PlayHeadless()
    {
        var last = Stopwatch.GetTimestamp();
        Console.CancelKeyPress += static (_, signal) =>
        {
            signal.Cancel = true;
            MainThread.Post(App.Quit);
        };
        while (!FrameLoop.IsQuitting)
        {
            Thread.Sleep(1000 / GraphicsQuality.FrameRate);
            var now = Stopwatch.GetTimestamp();
            FrameLoop.Step((float)Stopwatch.GetElapsedTime(last, now).TotalSeconds);
            last = now;
        }
    }
}
