using Engine;

namespace ClientTests;

/// <summary>
/// Plays half an hour of game time on auto play among bots, and looks for leaks. To play a whole hour and print the counts:
/// <c>AUTO_PLAY_MINUTES=60 dotnet artifacts/bin/Client.Tests/debug/Client.Tests.dll -class '*LongPlayTests' -diagnostics</c>
/// </summary>
public sealed class LongPlayTests : ZoneGame
{
    const float Frame = 0.1f;
    const int Potion = 1001;

    /// <summary>Allowed growth of a count after the first third of the time. Pools and caches fill until then, and the actors in view change all the time.</summary>
    const int SpareEntries = 100;
    const double SpareShare = 0.25, SpareMegabytes = 8;

    /// <summary>
    /// Like <see cref="SpareShare"/>, for the total numbers of scene objects and listeners. Most of these belong to the UI and never change, so an allowed
    /// growth of a quarter would hide one leaked object for each kill.
    /// </summary>
    const double SpareShareOfTotals = 0.1;

    /// <summary>
    /// Maximum number of recounts, after ever longer waits, while a count is too high. Objects that exist for less than a second, such as the parts of a
    /// blade's trail, are missing from a later count; leaked ones stay.
    /// </summary>
    const int MostLooks = 5;

    int _kills;

    [Fact]
    public void Long_auto_play_does_not_leak_memory_scene_objects_or_listeners()
    {
        var minutes = int.Parse(Environment.GetEnvironmentVariable("AUTO_PLAY_MINUTES") ?? "30");
        Servers.Options.HasBots = true;
        Enter(new Hero { Level = 12, ZoneId = Meadow });
        Stage.Server.PlayerEvents.On(LocalServer.PlayerEventKind.Killed, playerEvent => _kills += playerEvent.Player.BotPlayer is null ? 1 : 0);
        var prey = Player.Zone.Actors.First(actor => actor.Ai.IsMonster()).Position;
        Play(Stage.Travel(Meadow, prey.X, prey.Z));
        Stage.Give(Potion, 999);
        Stage.Slot(1, Potion, 1);
        Stage.Bot("Companion");
        Stage.Companion("Companion");
        Stage.CountRankings();
        Click("btn_autoplay");

        var (early, earlyHeap) = Hunt(minutes / 3);
        Hunt(minutes / 3);
        var (late, lateHeap) = Hunt(minutes / 3);
        for (var look = 1; look <= MostLooks && late.Any(count => count.Value > MostOf(count.Key)); look++)
        {
            Frames(4 + look, Frame);
            var again = LeakCounter.Take(Servers);
            late = late.ToDictionary(count => count.Key, count => Math.Min(count.Value, again.GetValueOrDefault(count.Key)));
        }

        var grown = late.Select(count => (Name: count.Key, From: early.GetValueOrDefault(count.Key), To: count.Value)).OrderBy(count => count.From - count.To).ToList();
        Tell($"Grown most: {string.Join(", ", grown.Take(40))}");
        Assert.All(grown, count => Assert.InRange(count.To, 0, MostOf(count.Name)));
        Assert.All([LeakCounter.SceneObjects, LeakCounter.Listeners], total => Assert.InRange(late[total], 1, early[total] * (1 + SpareShareOfTotals) + SpareEntries));
        Assert.InRange(lateHeap, 0, earlyHeap + SpareMegabytes);

        double MostOf(string name) => early.GetValueOrDefault(name) * (1 + SpareShare) + SpareEntries;
    }

    (Dictionary<string, int> Counts, double Megabytes) Hunt(int minutes)
    {
        _kills = 0;
        for (var minute = 0; minute < minutes; minute++)
        {
            var before = _kills;
            for (var second = 0; second < 60; second += 5)
            {
                Frames((int)(5 / Frame), Frame);
                Stage.Life(60);
                Pipe.Forget();
                Lines.Clear();
            }
            Assert.True(_kills > before, $"The hero has killed nothing for a minute, and stands at {Me.Transform.Position}");
        }
        var megabytes = GC.GetTotalMemory(true) / 1e6;
        var counts = LeakCounter.Take(Servers);
        Tell($"After {Clock.RealTime / 60:F0} min, {_kills} kills more: {megabytes:F1} MB, "
            + $"{counts[LeakCounter.SceneObjects]} scene objects, {counts[LeakCounter.Coroutines]} coroutines, {counts[LeakCounter.Listeners]} listeners");
        return (counts, megabytes);
    }

    static void Tell(string line) => TestContext.Current.SendDiagnosticMessage("{0}", line);
}
