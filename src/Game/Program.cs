using System.Diagnostics;
using Engine;
using Engine.Desktop;
using Game;
using Game.Demo;
using VYRClient;

var options = Options.Read(args, Console.Error);
if (options is null) return 2;

Log.Written += static (level, text) => (level == LogLevel.Error ? Console.Error : Console.Out).WriteLine($"{level}: {text}");

if (options.Account is { } account) QWAccountDesktop.AccountName = account;
// A scripted run starts as on a new machine and leaves nothing behind.
using var folder = options.Script is null ? null : new TemporaryFolder();
if (folder is not null) StoredData.Folder = folder.Path;

var servers = options.Server is null ? OwnServers.Start(options) : null;
BuiltInResources.Use(options.Server is { } address ? address.TrimEnd('/') + "/" : OwnServers.VersionAddress(servers));

Scenes.AddSource(new BuiltInScenes().Add(DemoScene.Name, DemoScene.Build).Add(GalleryScene.Name, GalleryScene.Build).Add(PopupScene.Name, PopupScene.Build));
Scenes.AddSource(ClientScenes.All);
Gallery.AddCommands();
ZoneVisit.AddCommands();
PopupSamples.AddCommands();
StartCommands.Add(servers);
if (!options.IsHeadless) GameWindow.Open("VYR", options.Script is not null);
try
{
    Scenes.LoadAsync(CIManager.SceneName, false);
    if (options.Script is null)
    {
        if (options.IsHeadless) RunHeadless();
        else GameWindow.Run();
        return 0;
    }
    RunCommands.PictureFolder = options.Shots;
    Clock.IsStepped = true;
    var run = new ScriptedRun(File.ReadAllText(options.Script))
    {
        IsAwaitingOthers = static () => WebRequest.AreUnderWay || NetworkManager.IsInstall && NetworkManager.Instance.lockPacketCount > 0,
    };
    return run.Play(options.IsHeadless ? FrameLoop.Step : GameWindow.Step) ? 0 : 1;
}
catch (Exception error) when (error is RunException or IOException)
{
    Log.Error($"{options.Script}: {error.Message}");
    return 1;
}
finally
{
    if (!options.IsHeadless) GameWindow.Close();
    if (servers is not null) OwnServers.Stop(servers);
}

static void RunHeadless()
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
