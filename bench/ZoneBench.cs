/*
 * Times the client's frames while a local server moves characters around the hero. Run measures
 * the start of play, the HUD and the billboards, and RunCrowd measures growing crowds; both work
 * on a BenchGame that they dispose at the end. After TakeOverServerSteps, PlayEvent drives both
 * sides: one server step, then the client frames that cover the same span of time. Gather fills
 * the shared crowd list, whose order Stir relies on to pair each player with a monster.
 */
using System.Diagnostics;
using System.Numerics;
using Engine;
using LocalServer;
using Showcase;
using TestSupport;
using VYRClient;
using VYRShareLib;
using static Bench.BenchGame;
using Actor = LocalServer.Actor;

namespace Bench;

/// <summary>Measures the real client without a window, in a crowd that the real server moves. A third of the crowd are players, each of whom fights a monster.</summary>
sealed class ZoneBench
{
    /// <summary>
    /// The server steps once for six client frames. PlayEvent therefore gives each server step the
    /// length of six frames, which keeps both sides at the same speed.
    /// </summary>
    const int FramesPerEvent = 6;
    static readonly int WarmEvents = Iterations.Of(300), MeasuredEvents = Iterations.Of(300);
    const int Meadow = 2, Slime = 1001, Boar = 1002, Potion = 1001;

    readonly LocalServers _servers;
    readonly Stage _stage;
    readonly List<Actor> _crowd = [];
    /// <summary>
    /// The fixed seed gives the same sequence of random numbers in each run, so that results can be
    /// compared.
    /// </summary>
    readonly Random _random = new(1);
    /// <summary>
    /// Set by Gather and read by RandomPoint, so that characters who walk on later keep to the area
    /// in which the crowd was placed.
    /// </summary>
    float _radius;
    int _events;

    ZoneBench(LocalServers servers)
    {
        _servers = servers;
        _stage = new Stage(servers);
    }

    public static void Run()
    {
        using var game = new BenchGame(Meadow);
        var bench = new ZoneBench(game.Servers);
        var results = game.Results;
        // Comes before the takeover, because this measurement only steps client frames and needs
        // the server to advance without PlayEvent.
        bench.MeasurePlayButton(results);
        game.TakeOverServerSteps();
        bench.MeasureHud(results);
        bench.MeasureBillboards(results);
    }

    /// <summary>Measures crowds of three sizes, to show whether the time of a frame grows faster than the crowd.</summary>
    public static void RunCrowd()
    {
        using var game = new BenchGame(Meadow);
        var bench = new ZoneBench(game.Servers);
        game.TakeOverServerSteps();
        game.Results.WriteLine("characters  shown  walking  10 % ms  median ms  99 % ms  quiet frames that allocate  their bytes a frame  server step ms");
        // The sizes must rise, because Gather only adds characters: the step to 600 keeps the
        // first 300 and adds 300 more.
        foreach (var count in (ReadOnlySpan<int>)[300, 600, 1200])
            bench.MeasureCrowd(count, game.Results);
    }

    /// <summary>Measures the real time from the lobby's "Play" button until the player controls the hero, at 60 frames per second.</summary>
    void MeasurePlayButton(TextWriter results)
    {
        ZoneUtil.SendZoneLeave(eZoneChangeType.GoLobby);
        SceneObject? button = null;
        // Keeps the client running until the loading screen is gone and the button can be pressed,
        // so that the stopwatch does not include the way to the lobby.
        while (button == null)
        {
            Idle();
            if (!LoadingManager.IsShow)
                button = ScreenQuery.Objects("WindowLobby/btn_start").Find(ScreenQuery.CanBePressed);
        }
        var watch = Stopwatch.StartNew();
        button.GetComponent<UIEventObject>()!.SendMessageClick();
        var last = 0.0;
        while (!(Showcase.Stage.IsPlaying && ZonePlayer.Instance.isCanInputcontrol))
        {
            // Sleeps for the rest of the frame: with frames of 1/60 s, a frame that took 5 ms
            // leaves about 11.7 ms. The lower bound of 0 covers slow frames, as Thread.Sleep
            // rejects most negative times.
            Thread.Sleep(TimeSpan.FromSeconds(Math.Max(0, last + FrameSeconds - watch.Elapsed.TotalSeconds)));
            var now = watch.Elapsed.TotalSeconds;
            // Passes the time that really went by, so a slow frame also moves the game on by its
            // full length.
            FrameLoop.Step((float)(now - last));
            last = now;
        }
        results.WriteLine($"From \"Play\" to a hero under control: {watch.Elapsed.TotalSeconds:F2} s");
    }

    /// <summary>Measures how much longer the frames of a fight take with the HUD than without.</summary>
    void MeasureHud(TextWriter results)
    {
        _stage.Give(Potion, 999);
        _stage.Slot(1, Potion, 1);
        _stage.Bot("Companion");
        _stage.Companion("Companion");
        var foe = _stage.Spawn(Boar);
        var widgets = UIManager.Instance.GetUIPanel(UIManager.eUIPanelType.Widget)!.Object;
        var blows = 0;
        PlayEvent(null);
        Press("btn_autoplay");
        // Both fights use the same foe and companion and differ in whether the widget panel is
        // active, so the difference of their averages is the cost of the HUD.
        var with = Fight(hasHud: true);
        var without = Fight(hasHud: false);
        widgets.SetActive(true);
        Press("btn_autoplay");
        _stage.BotLeaves("Companion");
        _stage.Run(() => foe.Zone.Remove(foe));
        results.WriteLine($"The HUD in a fight of {blows} blows: {with - without:F3} ms of a frame's {with:F3} ms");

        double Fight(bool hasHud)
        {
            widgets.SetActive(hasHud);
            var times = new Times();
            for (var i = 0; i < WarmEvents + MeasuredEvents; i++)
            {
                // Looks at the health before the next line restores it. An event counts as one
                // blow however many hits fell in it, and warm-up events count too.
                if (foe.Record.currentHP < foe.Record.maxHP)
                    blows++;
                // Refills the foe's health in each event, so that the fight lasts through both
                // measurements.
                _stage.Run(() => foe.Ai.SetCurrentHP(foe.Record.maxHP));
                _stage.Life(80);
                PlayEvent(i < WarmEvents ? null : times);
            }
            return times.Frames.Average();
        }

        static void Press(string button) => ScreenQuery.Objects(button)[0].GetComponent<UIEventObject>()!.SendMessageClick();
    }

    /// <summary>Measures how much longer frames take with billboards than without, in alternating rounds.</summary>
    void MeasureBillboards(TextWriter results)
    {
        const int characters = 100, numbers = 20, frames = 100;
        var rounds = Iterations.Of(40);
        Gather(characters, radius: 20);
        for (var i = 0; i < WarmEvents; i++)
            PlayEvent(null);
        WorldCharacterBillBoard.showMonsterName = true;
        var shown = _crowd.Select(actor => ZoneManager.Instance.FindCharacterByZid(actor.Id)!).ToArray();
        // Keeps the fastest round of each kind, since interruptions by other work only make a
        // round slower. Alternating the kinds spreads slow drift over both.
        var best = (With: double.MaxValue, Without: double.MaxValue);
        long bytes = 0;
        for (var round = 0; round < rounds; round++)
        {
            best.Without = Math.Min(best.Without, Play(hasBillboards: false));
            best.With = Math.Min(best.With, Play(hasBillboards: true));
        }
        results.WriteLine($"{characters} billboards with {numbers} numbers in flight: {best.With - best.Without:F3} ms a frame, {bytes} bytes in {frames} frames");

        double Play(bool hasBillboards)
        {
            foreach (var character in shown)
                character.EnableBillboardRender(hasBillboards);
            var before = GC.GetAllocatedBytesForCurrentThread();
            var began = Stopwatch.GetTimestamp();
            for (var frame = 0; frame < frames; frame++)
            {
                // Tops up the damage numbers before each frame: with 17 in flight, three more
                // start on random characters. Without billboards, none are started.
                for (var flying = ResourceManager.CountActiveMemory<WorldDamageCard>(); hasBillboards && flying < numbers; flying++)
                    shown[_random.Next(characters)].uiBillboard!.HandleDamageEvent(eActionResultType.NormalAttack, _random.Next(1, 9999), false, 0, default);
                FrameLoop.Step(FrameSeconds);
            }
            // Each round overwrites this value. The round with billboards comes last, so the
            // printed bytes belong to it.
            bytes = GC.GetAllocatedBytesForCurrentThread() - before;
            return Stopwatch.GetElapsedTime(began).TotalMilliseconds / frames;
        }
    }

    void MeasureCrowd(int count, TextWriter results)
    {
        Gather(count, radius: 45);
        var times = new Times();
        for (var i = 0; i < WarmEvents + MeasuredEvents; i++)
        {
            // Queues Stir without delay before PlayEvent steps the server, so that its changes
            // belong to that step.
            _stage.Server.Schedule.After(0, Stir);
            PlayEvent(i < WarmEvents ? null : times);
        }
        var shown = ZoneManager.Instance.ZCCList;
        // Leaves out the first frame of each event, which receives the message: 300 events give
        // 1,500 quiet frames.
        var quiet = MeasuredEvents * (FramesPerEvent - 1);
        results.WriteLine($"{count,10}  {shown.Count,5}  {shown.Count(one => one.GetLocomotion().IsMoving),7}  {Percentile(times.Frames, 0.1),7:F2}  {Percentile(times.Frames, 0.5),9:F2}  {Percentile(times.Frames, 0.99),7:F2}"
            + $"  {$"{times.Allocating} of {quiet}",26}  {times.Bytes / quiet,19}  {Percentile(times.Server, 0.5),14:F2}");
    }

    /// <summary>Runs a step of the server, the frame that receives its message, and the quiet frames until the next step.</summary>
    void PlayEvent(Times? times)
    {
        var began = Stopwatch.GetTimestamp();
        _servers.Step(FrameSeconds * FramesPerEvent);
        times?.Server.Add(Stopwatch.GetElapsedTime(began).TotalMilliseconds);
        // Gives the message time to arrive through the socket.
        Thread.Sleep(3);
        for (var frame = 0; frame < FramesPerEvent; frame++)
        {
            var before = GC.GetAllocatedBytesForCurrentThread();
            began = Stopwatch.GetTimestamp();
            FrameLoop.Step(FrameSeconds);
            var time = Stopwatch.GetElapsedTime(began).TotalMilliseconds;
            var bytes = GC.GetAllocatedBytesForCurrentThread() - before;
            if (times is null)
                continue;
            times.Frames.Add(time);
            // The time of the receiving frame counts, but its allocations do not, since handling a
            // message may allocate.
            if (frame == 0 || bytes == 0)
                continue;
            times.Allocating++;
            times.Bytes += bytes;
        }
    }

    void Gather(int count, float radius)
    {
        _radius = radius;
        while (_crowd.Count < count)
        {
            // RandomPoint returns a position in the zone, while Bot and Spawn are given offsets
            // from the player.
            var offset = _stage.Run(RandomPoint) - _stage.Player.Actor.Position;
            // Indices 0, 3, 6 and so on are players, and the two after each are monsters. Stir
            // depends on this order.
            _crowd.Add(_crowd.Count % 3 == 0
                ? _stage.Bot($"Guest{_crowd.Count}", 1 + _crowd.Count % 4, 10, offset.X, offset.Z).Player.Actor
                : _stage.Spawn(_crowd.Count % 2 == 0 ? Slime : Boar, offset.X, offset.Z));
        }
    }

    /// <summary>Keeps the crowd walking, and lets each player hit a monster once per second.</summary>
    void Stir()
    {
        _events++;
        for (var i = 0; i < _crowd.Count; i++)
        {
            var actor = _crowd[i];
            if (!actor.IsWalking)
                actor.WalkTo(RandomPoint());
            // Only players strike, a tenth of them in each event. The player at index 21 has
            // number 7 and strikes when _events is 3, 13, 23 and so on.
            if (i % 3 != 0 || (i / 3 + _events) % 10 != 0)
                continue;
            // The entry after a player is a monster. This needs a crowd size that is a multiple of
            // 3, as 300, 600 and 1,200 are.
            var target = _crowd[i + 1];
            actor.Zone.Show(actor, new VYRShareLib.Action { type = eActionType.Attack1, zId1 = actor.Id, zId2 = target.Id, pos1 = actor.Spot });
            target.PendingUpdate.listActionResult.Add(new ActionResult { actorZID = actor.Id, type = eActionResultType.NormalAttack, amount = 1, skillUnitId = 1 });
            // Picks a health from 1 to maxHP - 1, so the target's health changes but never reaches
            // zero.
            target.Ai.SetCurrentHP(_random.Next(1, target.Record.maxHP));
        }
    }

    Vector3 RandomPoint()
    {
        var hero = _stage.Player.Actor;
        while (true)
        {
            // Draws from a square and rejects points outside the circle, which spreads them
            // evenly: (0.9, 0.9) has length 1.27 and is drawn again. A point without dry ground is
            // also drawn again.
            var offset = new Vector3(_random.NextSingle() * 2 - 1, 0, _random.NextSingle() * 2 - 1);
            if (offset.Length() <= 1 && hero.Zone.Ground.NearestDry(hero.Position + offset * _radius) is { } point)
                return point;
        }
    }

    /// <summary>
    /// Takes the value at a position in the sorted list: 1,800 times and 0.5 give index 900. The
    /// list must not be empty, and the fraction must be below 1.
    /// </summary>
    static double Percentile(List<double> times, double fraction) => times.Order().ElementAt((int)(times.Count * fraction));

    sealed class Times
    {
        public readonly List<double> Frames = new(MeasuredEvents * FramesPerEvent), Server = new(MeasuredEvents);
        public int Allocating;
        public long Bytes;
    }
}
