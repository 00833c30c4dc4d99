/*
 * Runs the servers in this process, logs one player in through the real messages, and surrounds
 * him with monsters that are kept busy. For each crowd size it starts fresh servers in a temporary
 * folder, warms them up, and then times single steps. The bytes sent are counted by the callback
 * that receives the player's messages. The result is accepted only if the player still has the
 * whole crowd in view.
 */
using System.Diagnostics;
using System.Numerics;
using LocalServer;
using VYRShareLib;

namespace Bench;

/// <summary>Measures the local server's step, which runs within the game's frame, with one player who sees a crowd of moving monsters.</summary>
static class ServerBench
{
    const int Meadow = 2, Slime = 1001;
    static readonly int Warm = Iterations.Of(3000), Measured = Iterations.Of(3000);
    const float Frame = 1f / 60, CrowdRadius = 25;

    public static void Run()
    {
        Console.WriteLine("characters  median ms  99 % ms  bytes a step  bytes sent a step");
        foreach (var crowd in (ReadOnlySpan<int>)[0, 300, 600])
            Measure(crowd);
    }

    static void Measure(int size)
    {
        var folder = Directory.CreateTempSubdirectory("server-bench-");
        // A logged error becomes an exception, so that a failing server cannot pass for a fast
        // one.
        var log = new ServerLog { Info = _ => { }, Error = text => throw new InvalidOperationException(text) };
        // No bots: they would attack the crowd.
        using (var servers = new LocalServers(new ServerOptions { Folder = folder.FullName, Token = "", UtcStart = ServerOptions.SameNoon, HasBots = false }, log))
        {
            long sent = 0;
            var hero = Enter(servers, frame => sent += frame.Length);
            var crowd = new List<Actor>();
            servers.Run(() => crowd.AddRange(Enumerable.Range(0, size).Select(_ => hero.Zone.Spawn(Slime, hero.Zone.Ground.Around(hero.Position, CrowdRadius)))));
            // Stirring happens inside the step, so its cost is part of the measured time. It is
            // hooked up before the warm-up, which therefore runs under the same load.
            servers.Game.World.Stepping += (zone, _) => Stir(crowd, zone, hero.Position);

            for (var i = 0; i < Warm; i++)
                servers.Step(Frame);
            var times = new double[Measured];
            var before = GC.GetAllocatedBytesForCurrentThread();
            // The callback has been counting since the login, so the total so far is set aside and
            // subtracted later.
            var sentBefore = sent;
            for (var i = 0; i < Measured; i++)
            {
                var began = Stopwatch.GetTimestamp();
                servers.Step(Frame);
                times[i] = Stopwatch.GetElapsedTime(began).TotalMilliseconds;
            }
            var bytes = (GC.GetAllocatedBytesForCurrentThread() - before) / Measured;
            // Characters out of view would make the step cheaper than the printed crowd size
            // suggests.
            if (!crowd.TrueForAll(hero.Zone.IsWatched))
                throw new InvalidOperationException("Some characters are out of view");
            Array.Sort(times);
            Console.WriteLine($"{size,10}  {times[Measured / 2],9:F3}  {times[Measured * 99 / 100],7:F3}  {bytes,12}  {(sent - sentBefore) / Measured,17}");
        }
        // Comes after the block that disposes the servers, which use this folder until then.
        folder.Delete(recursive: true);
    }

    /// <summary>Keeps all monsters walking, and changes the HP of a third of them about once per second.</summary>
    static void Stir(List<Actor> crowd, Zone zone, Vector3 centre)
    {
        for (var i = 0; i < crowd.Count; i++)
        {
            var actor = crowd[i];
            // Only those who have arrived get a new goal, within the same radius around the hero,
            // so the crowd keeps moving without leaving him.
            if (!actor.IsWalking)
            {
                actor.BaseSpeed = 4;
                actor.WalkTo(zone.Ground.Around(centre, CrowdRadius));
            }
            // A chance of 1 in 60 at 60 steps a second gives about one change a second for each
            // chosen monster; of 600 monsters 200 are chosen, which makes 3 or 4 changes a step.
            // The new HP lies between 1 and the maximum, never 0.
            if (i % 3 == 0 && zone.Server.Random.Next(60) == 0)
                actor.Ai.SetCurrentHP(1 + zone.Server.Random.Next(actor.Record.maxHP));
        }
    }

    /// <summary>
    /// Logs in, creates a character, selects it and enters the zone. The order matters, as each
    /// request builds on the one before: the character's id is read after its creation, the
    /// destination is set before entering, and the ground's version comes from the zone entered.
    /// </summary>
    static Actor Enter(LocalServers servers, Action<byte[]> hear)
    {
        var session = servers.Keys.Open(servers.Accounts.Open("bench")!, servers.Options.Groups[0]);
        var connection = servers.Game.Port.Connect(hear, () => { });
        Say(new CS_LoginGameServer { loginId = "bench", sessionKey = session.Key });
        Say(new CS_Characrer_Create { characterId = 1, name = "Bench" });
        Say(new CS_Character_Select { charGuId = session.Account.Characters[0].Info.id });
        session.Destination = Place.AtSpawner(Meadow, 201);
        Say(new CS_ZoneEnter());
        Say(new CS_ZoneLoadingFinish { navmeshVersion = session.Player!.Zone.Ground.Version });
        return session.Player.Actor;

        void Say(IPacket request)
        {
            connection.Receive(PacketBuilder.Instance.Build(request.PacketType, request).array);
            // Steps with no time passing, so that the request is handled before the next line
            // reads its outcome.
            servers.Step(0);
        }
    }
}
