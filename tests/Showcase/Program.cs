using Engine;
using Game;
using Showcase;
using VYRClient;
using VYRShareLib;

// Plays the script of --run FILE against the game. Also takes the game's own options.
// --shots DIR saves screenshots, --shown FILE lists the templates that were visible, and --sounds FILE the sounds that started.
// --proof LANGUAGE checks the texts in that language. --live reads further steps from standard input after the script.
// --results DIR plays several scripts in turn, and skips those that another process has taken. For each it writes NAME.run, the log; NAME.passed, if the
// script has passed; and NAME.shown, the visible templates. Screenshots go to shots/NAME. With --proof, NAME ends with the language.
var words = args.ToList();
var isLive = words.Remove("--live");
var scripts = new List<string>();
while (Take("--run") is { } file)
    scripts.Add(file);
var shots = Take("--shots");
var shownList = Take("--shown");
var soundList = Take("--sounds");
var proof = Take("--proof");
var results = Take("--results");
if (scripts.Count == 0 || (scripts.Count > 1 && results is null))
{
    Console.Error.WriteLine("--run needs the file of a script, a single one unless --results names a folder");
    return 2;
}
if (Options.Read([.. words], Console.Error) is not { } options)
    return 2;

Scenes.AddSource(new BuiltInScenes().Add(DemoScene.Name, DemoScene.Build).Add(GalleryScene.Name, GalleryScene.Build).Add(PopupScene.Name, PopupScene.Build));
if (results is null)
    return PlayScript(scripts[0]) ? 0 : 1;
foreach (var script in scripts)
    PlayUntaken(script);
return 0;

void PlayUntaken(string script)
{
    var name = Path.GetFileNameWithoutExtension(script) + (proof is null ? "" : $"-{proof}");
    var output = Console.Out;
    var errors = Console.Error;
    var result = Path.Combine(results, name);
    FileStream file;
    // Only the process that creates the file plays the script.
    try { file = new FileStream(result + ".run", FileMode.CreateNew); }
    catch (IOException) { return; }
    using var log = TextWriter.Synchronized(new StreamWriter(file) { AutoFlush = true });
    Console.SetOut(log);
    Console.SetError(log);
    shots = Path.Combine("shots", name);
    shownList = result + ".shown";
    try
    {
        if (PlayScript(script))
            File.WriteAllText(result + ".passed", "");
    }
    catch (Exception error)
    {
        log.WriteLine($"Error: {error}");
        throw;
    }
    Console.SetOut(output);
    Console.SetError(errors);
    CleanSlate.Make();
}

bool PlayScript(string script)
{
    // A scripted run starts as on a new machine and leaves nothing behind.
    using var folder = new TemporaryFolder();
    UserFiles.Folder = folder.Path;
    StoredSettings.Reload();
    GameManager.streamingAssetsPath = Path.Combine(folder.Path, "shipped");
    NativeCall.Album = Path.Combine(folder.Path, "album");
    Clock.IsStepped = true;
    // Random numbers are the same in each run.
    SharedRandom.Seed(1);
    ThreadSafeRandom.ThreadOverride = new ThreadSafeRandom(1);
    RunCommands.PictureFolder = shots ?? "shots";

    using var game = new RunningGame(options with { IsScripted = true, IsForPictures = shots is not null });
    DisplayInputDriver.AddCommands(!options.IsHeadless);
    Gallery.AddCommands();
    PopupSamples.AddCommands();
    ZoneVisit.AddCommands();
    DrawTiming.AddCommands();
    SizeSteps.AddCommands();
    ZoneCommands.Add();
    StoryCommands.Add();
    HandPlayer.AddCommands();
    StartCommands.Add(game.Servers);
    ToolCommands.Add(game);
    if (game.Servers is { } servers)
    {
        servers.Options.HasLiveEvents = false;
        StageCommands.Add(new Stage(servers));
    }
    using var shown = shownList is null ? null : new ShownTemplates();
    var proofreading = proof is null ? null : new Proofreading(Options.LanguageOf(proof) ?? proof, options.IsHeadless ? shots : null);
    using var sounds = soundList is null ? null : new HeardSounds(soundList);
    var lockstep = game.Servers is null ? null : new Lockstep(game.Servers);
    try
    {
        var hasPassed = Play(File.ReadAllText(script));
        if (isLive)
            LiveSteps.Follow(Console.In, Play);
        if (shown is not null)
            File.WriteAllLines(shownList!, shown.Names);
        return hasPassed;
    }
    catch (Exception error) when (error is RunException or IOException)
    {
        Log.Error($"{script}: {error.Message}");
        return false;
    }

    bool Play(string steps) => new ScriptedRun(proofreading?.Adapt(steps) ?? steps)
    {
        IsAwaitingOthers = () => WebRequest.AreUnderWay || AssetReading.IsUnderWay || lockstep is { IsChanging: true }
            || (NetworkManager.IsInstall && NetworkManager.Instance.lockPacketCount > 0),
    }.Play(Step);

    void Step(float seconds)
    {
        lockstep?.Settle();
        game.Step(seconds * StoryCommands.Pace);
        shown?.Look();
        sounds?.Follow(seconds * StoryCommands.Pace);
        proofreading?.Look();
    }
}

string? Take(string option)
{
    var at = words.IndexOf(option);
    if (at < 0 || at + 1 == words.Count)
        return null;
    var value = words[at + 1];
    words.RemoveRange(at, 2);
    return value;
}
