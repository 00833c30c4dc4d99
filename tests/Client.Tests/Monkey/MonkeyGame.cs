/*
 * Drives the whole client with random input and fails with a replayable report as soon as
 * something goes wrong. Run prepares the game through SitDown, then lets TakeStep roll one action
 * after another until enough steps are recorded, with a rest after 100 steps and then after every
 * 10 to 119 more. Step is the wrapper that records an action, runs it and checks the outcome, and
 * it hands over to StartAgain when the game has quit or restarted. The shared state is the step
 * list, whose length serves as the step counter, and one random source whose draws must keep their
 * order for a seed to repeat.
 */
using Engine;
using VYRClient;
using VYRShareLib;

namespace ClientTests;

/// <summary>Plays at random. The seed decides edition, language, hero, the hour of the week, and every step.</summary>
sealed partial class MonkeyGame(int seed) : ZoneGame
{
    const float Frame = 0.05f;
    const int StepsTold = 40;

    /// <summary>The Monday that begins the week in which each game starts at a random time.</summary>
    static readonly DateTime FirstDay = new(2026, 1, 5, 0, 0, 0, DateTimeKind.Local);
    static readonly string[] Languages = ["한국어", "English", "中文"];

    /// <summary>
    /// Every extra or missing draw shifts the results of the later ones, so a new call to this
    /// generator changes the games that existing seeds play.
    /// </summary>
    readonly Random _dice = new(seed);
    readonly List<string> _steps = [];
    readonly Action<string> _browser = QWAccountDesktop.OpenAddress;
    readonly string _account = QWAccountDesktop.AccountName;
    MonkeyChooser _chooser = null!;
    int _lastStep;
    /// <summary>
    /// Takes its minute, 0 to 10079, from a generator of its own, so that the choice uses up no
    /// draw of _dice. StartAgain overwrites the value.
    /// </summary>
    DateTime _utcNow = FirstDay.AddMinutes(new Random(seed).Next(7 * 24 * 60)).ToUniversalTime();

    protected override DateTime UtcStart => _utcNow;
    protected override int ServerSeed => seed;
    protected override bool HasLiveEvents => seed % 3 != 1;
    protected override bool HasBots => seed % 5 != 4;

    /// <summary>Whether lag, lost connections and interruptions come more often.</summary>
    bool IsRestless => seed % 7 >= 4;

    public IReadOnlyList<string> Steps => _steps;

    static string Whereabouts => SceneLoader.Instance.mSceneType == eSceneType.Zone ? $"zone {SceneLoader.Instance.enterZoneId}" : $"{SceneLoader.Instance.mSceneType}";

    public void Run(int steps)
    {
        // The report needs the state at the moment of failure, so it is built here, before Dispose
        // runs.
        try
        {
            _lastStep = steps;
            SitDown();
            for (var nextRest = 100; _steps.Count < steps;)
            {
                TakeStep();
                MaybeLinger();
                if (_steps.Count < nextRest)
                    continue;
                ComeToRest();
                Happen();
                nextRest = _steps.Count + _dice.Next(10, 120);
            }
            ComeToRest();
        }
        catch (Exception failure)
        {
            // An assertion explains itself by its message. Other exceptions also need their type
            // and stack trace.
            var what = failure is Xunit.Sdk.XunitException ? failure.Message : failure.ToString();
            Errors.Clear();
            // The seed stands twice because the command takes a first and a last seed.
            Assert.Fail($"Seed {seed}, step {_steps.Count}: {what}\nAgain: tools/monkey {seed} {seed} {steps}\n{string.Join('\n', _steps.TakeLast(StepsTold))}\n"
                + $"To be seen: {string.Join(" | ", ScreenQuery.Texts()).ReplaceLineEndings(" ")}\nLog:\n{string.Join('\n', Lines.TakeLast(8))}");
        }
        finally
        {
            // Runs after success as well as failure, so the step lists of two runs can be
            // compared.
            if (Environment.GetEnvironmentVariable("MONKEY_STEPS") is { } folder)
                File.WriteAllLines(Path.Combine(folder, $"{seed}.txt"), _steps);
        }
    }

    public override void Dispose()
    {
        // Both are static and would otherwise leak into later tests.
        QWAccountDesktop.OpenAddress = _browser;
        QWAccountDesktop.AccountName = _account;
        base.Dispose();
    }

    void SitDown()
    {
        _chooser = new MonkeyChooser(_dice);
        SeedChance(seed);
        // Keeps a random press on a link from opening a real browser.
        QWAccountDesktop.OpenAddress = static _ => { };
        QWAccountDesktop.AccountName = "chance";
        GameConfig.Edition = seed % 2 == 0 ? eEdition.Age18 : eEdition.Age15;
        Localization.Language = OneOf(Languages);
        BeginAsSomeone();
    }

    void TakeStep()
    {
        // A calm seed skips the OneIn draw altogether, because IsRestless is tested first.
        var isDisturbed = IsRestless && OneIn(8);
        // The range 950 to 999 reaches only the last four cases: lag takes 15 of its 50 values, a
        // lost connection 4, a window change 2 and an interruption 29. In an ordinary roll these
        // four share 55 of 1000.
        var roll = isDisturbed ? _dice.Next(950, 1000) : _dice.Next(1000);
        switch (roll)
        {
            case < 790: PressSomething(); break;
            case < 820: Strike(Key.Escape); break;
            case < 850: Strike(OneOf(Keys)); break;
            case < 865: Walk(); break;
            case < 895: TapSomeone(); break;
            case < 905: TapAt(AnyPixel); break;
            case < 915: DragAnywhere(); break;
            case < 945: Wait(_dice.Next(1, 5)); break;
            case < 965: Lag(); break;
            case < 969: LoseConnection(); break;
            case < 971: ChangeWindow(); break;
            default: Interrupt(); break;
        }
    }

    /// <summary>
    /// Runs a step, and records it with the requests that it sent. Then fails if an error was logged or a request stays without a reply, and signs in
    /// again if the game has quit or restarted.
    /// </summary>
    void Step(string what, Action act)
    {
        // Added before the action runs, so that a step that throws is already in the report.
        _steps.Add($"{_steps.Count,5} {Servers.Clock.LocalNow:ddd HH:mm:ss.ff} {Whereabouts}: {what}");
        act();
        // Pings depend on elapsed time and not on the step, so they are left out.
        var sent = Pipe.Sent.Select(type => type.Name).Distinct().Except([nameof(CS_Ping)]).ToList();
        if (sent.Count > 0)
            _steps[^1] += " > " + string.Join(' ', sent);
        Pipe.Forget();
        WatchTheLocks();
        if (_steps.Count % 3 == 0)
            Look();
        Assert.True(Errors.Count == 0, string.Join('\n', Errors.Distinct().Take(3)));
        if (_lagSteps > 0)
        {
            _lagSteps--;
            if (_lagSteps == 0)
                EndLag();
        }
        if (FrameLoop.IsQuitting || Scenes.ByName(RestartingScene.SceneName) is not null)
            StartAgain();
    }

    /// <summary>Signs in again after the game has quit or restarted, without the screens of download and login.</summary>
    void StartAgain()
    {
        EndLag();
        if (!FrameLoop.IsQuitting)
            Pass(1);
        // Must precede LogInAnew, which starts the client anew.
        LoadingManager.initLoadingManager = true;
        // UtcStart returns this field, so the clock goes on from the time reached instead of
        // jumping back to the first start.
        _utcNow = Servers.Clock.UtcNow;
        var last = Servers.Accounts.Open(QWAccountDesktop.AccountName)!.Characters.Where(saved => saved.Info.state == (short)eCharState.ALive)
            .MaxBy(saved => saved.LastPlayed);
        _steps.Add($"{_steps.Count,5} the game starts again");
        // MaxBy gives null when no living character is left, and a new hero is then made. The step
        // count in the name keeps it different from earlier heirs.
        LogInAnew(last is null ? new Hero { Name = $"Heir{_steps.Count}" } : new Hero { Name = last.Info.name!, ZoneId = 0 });
    }

    void Pass(float seconds)
    {
        for (var left = seconds; left > 0 && !FrameLoop.IsQuitting && Errors.Count == 0; left -= Frame)
        {
            // The first second always runs in full. StartAgain relies on this: with Pass(1) the
            // limit is 0, which left never falls below inside the loop, so the restarting scene
            // does not end the wait.
            if (left < seconds - 1 && Scenes.ByName(RestartingScene.SceneName) is not null)
                return;
            Frames(1, Frame);
        }
    }

    /// <summary>
    /// Needs a list that is not empty, since Next(0) gives 0 and the index would then fail.
    /// </summary>
    T OneOf<T>(IReadOnlyList<T> choices) => choices[_dice.Next(choices.Count)];

    bool OneIn(int count) => _dice.Next(count) == 0;
}
