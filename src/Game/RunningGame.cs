using System.Diagnostics;
using System.Globalization;
using Engine;
using Engine.Desktop;
using LocalServer;
using VYRClient;

namespace Game;

/// <summary>Starts the game: connects client, servers and window by the options, and loads the first scene.</summary>
public sealed class RunningGame : IDisposable
{
    const string AccountSetting = "Account";

    readonly Options _options;

    public RunningGame(Options options)
    {
        _options = options;
        Log.Written += Print;
        SharedLog.Join();
        GameConfig.Edition = options.Edition;
        LoadingManager.IsDownloadAgreed = options.Server is null || options.IsHeadless;
        ChooseAccount(options);
        ChooseLanguage(options);
        // In a script it is always 10 in the morning, so that it plays by daylight.
        if (options.IsScripted)
            DayChanger.Now = static () => DateTime.Today.AddHours(10);

        BuiltInResources.Use();
        var servers = options.Server is null ? Task.Run(() => OwnServers.Make(options)) : null;
        if (!options.IsHeadless)
            GameWindow.Open("Orvenhal", UISkin.Sprite("logo_mark"), options.IsScripted, options.IsForPictures);
        var made = servers?.GetAwaiter().GetResult();
        Servers = made is null ? null : OwnServers.Start(made, options);
        if (Servers is null && options.Server is null)
            OwnServers.Inherit(options, inherited =>
            {
                Servers = inherited;
                if (DevTools.IsOn)
                    MakePlayerGameMaster();
            });
        BuiltInResources.UseVersionFile(options.Server is { } address ? address.TrimEnd('/') + "/" : OwnServers.VersionAddress(Servers));
        TarvikVideoPlayer.Open = FilmPlayer.Open;
        Scenes.AddSource(ClientScenes.All);
        if (options.IsDev)
            SwitchToolsOn(options.Tool);
        Scenes.LoadAsync(CIManager.SceneName, additive: false);
    }

    /// <summary>Null while the game plays on other servers.</summary>
    public LocalServers? Servers { get; private set; }

    /// <param name="tool">The tool that opens in place of the login.</param>
    public void SwitchToolsOn(Tool? tool)
    {
        if (!DevTools.IsOn)
            Scenes.AddSource(DevTools.Scenes);
        DevTools.IsOn = true;
        DevTools.Chosen = tool;
        MakePlayerGameMaster();
    }

    /// <summary>Runs one frame of the given length.</summary>
    public void Step(float seconds)
    {
        if (_options.IsHeadless)
            FrameLoop.Step(seconds);
        else
            GameWindow.Step(seconds);
    }

    /// <summary>Runs the game in real time until it quits.</summary>
    public void Play()
    {
        if (_options.IsHeadless)
            PlayHeadless();
        else
            GameWindow.Run();
    }

    public void Dispose()
    {
        TarvikVideoPlayer.Open = null;
        if (!_options.IsHeadless)
            GameWindow.Close();
        if (Servers is not null)
            OwnServers.Stop(Servers);
        Log.Written -= Print;
    }

    static void Print(LogLevel level, string text)
    {
        var console = level == LogLevel.Error ? Console.Error : Console.Out;
        console.WriteLine($"{level}: {text}");
    }

    /// <summary>Allows the player's account to use the chat commands of game masters, which the tools send.</summary>
    void MakePlayerGameMaster() => Servers?.Options.GameMasters.Add(QWAccountDesktop.AccountName);

    /// <summary>
    /// Stores the account's name at the first start. If the files are moved to another computer, the system's user may have
    /// another name there.
    /// </summary>
    public static void ChooseAccount(Options options)
    {
        QWAccountDesktop.AccountName = options.Account ?? StoredSettings.GetString(AccountSetting, QWAccountDesktop.AccountName);
        if (options is { Account: null, IsScripted: false })
            StoredSettings.Set(AccountSetting, QWAccountDesktop.AccountName);
    }

    /// <summary>Sets the language of the options, or at the first start that of the system; English if the game does not speak it. Scripts begin in the client's default language on every machine.</summary>
    static void ChooseLanguage(Options options)
    {
        var language = options.Language;
        var hasChosen = StoredSettings.GetString(LoadingManager.LanguageSetting, "").Length > 0;
        if (language is null && !options.IsScripted && !hasChosen)
            language = Options.LanguageOf(CultureInfo.CurrentUICulture.TwoLetterISOLanguageName) ?? "English";
        if (language is not null)
            StoredSettings.Set(LoadingManager.LanguageSetting, language);
    }

    static void PlayHeadless()
    {
        var last = Stopwatch.GetTimestamp();
        while (!FrameLoop.IsQuitting)
        {
            Thread.Sleep(1000 / GraphicsQuality.FrameRate);
            var now = Stopwatch.GetTimestamp();
            var elapsed = (float)Stopwatch.GetElapsedTime(last, now).TotalSeconds;
            // Leaves out the time for which the computer was suspended.
            var secondsAwake = App.NoticeSleep(DateTime.UtcNow, elapsed);
            FrameLoop.Step(secondsAwake);
            last = now;
        }
    }
}
