using Engine;
using Game;
using LocalServer;
using Showcase;
using VYRClient;

namespace Bench;

/// <summary>Runs the real client without a window, alone in a zone. Until it is disposed the console shows only <see cref="Results"/>.</summary>
sealed class BenchGame : IDisposable
{
    public const float FrameSeconds = 1f / 60;

    readonly TemporaryFolder _folder = new();
    readonly RunningGame _game;

    public BenchGame(int zoneId)
    {
        CleanSlate.Make();
        UserFiles.Folder = _folder.Path;
        Clock.IsStepped = true;
        Console.SetOut(TextWriter.Null);
        _game = new RunningGame(new Options { IsHeadless = true, IsScripted = true });
        Servers.Options.HasBots = false;
        Stage = new Stage(Servers);
        Scenes.LoadAsync(SceneLoader.cstrLoadingSceneName, additive: false);
        while (!StartCommands.ReachLogin())
            Idle();
        foreach (var _ in Stage.Enter(new Hero { ZoneId = zoneId }))
            Idle();
    }

    public TextWriter Results { get; } = Console.Out;
    public LocalServers Servers => _game.Servers!;
    public Stage Stage { get; }

    /// <summary>Empties the zone, and leaves it to the caller to step the servers, so that frames can be timed without them.</summary>
    public void TakeOverServerSteps()
    {
        Stage.EmptyZone();
        FrameLoop.Stepping -= Servers.Step;
    }

    public void Dispose()
    {
        _game.Dispose();
        _folder.Dispose();
        Console.SetOut(Results);
    }

    public static void Idle()
    {
        FrameLoop.Step(FrameSeconds);
        Thread.Sleep(1);
    }
}
