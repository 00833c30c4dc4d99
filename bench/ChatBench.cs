/*
 * Times what it costs a client, alone in a zone, to receive and show chat. Each pass steps the
 * servers untimed, then times the delivery of the lines that are due together with the frame that
 * follows. The warm-up goes through the same loop, and its times are dropped before the measured
 * part begins.
 */
using System.Diagnostics;
using System.Runtime.CompilerServices;
using Engine;
using VYRClient;
using VYRShareLib;

namespace Bench;

/// <summary>Measures frames while the open chat panel receives 200 lines per second for a minute. Every third line is long enough to be cut, and every tenth links an item.</summary>
static class ChatBench
{
    const int Village = 1, Potion = 1001, LinesPerSecond = 200, FramesPerSecond = 60;
    static readonly int WarmSeconds = Iterations.Of(10), Seconds = Iterations.Of(60);

    // Without it the runtime recompiles this loop during a timed frame, which takes 16 ms.
    [MethodImpl(MethodImplOptions.AggressiveOptimization)]
    public static void Run()
    {
        using var game = new BenchGame(Village);
        game.TakeOverServerSteps();
        UIManager.Open<WidgetHudChatExpand>();
        var times = new List<double>(Seconds * FramesPerSecond);
        long lines = 0, heapBefore = 0;
        for (var frame = 0; frame < (WarmSeconds + Seconds) * FramesPerSecond; frame++)
        {
            if (frame == WarmSeconds * FramesPerSecond)
            {
                // Clearing keeps the list's capacity, so adding a time allocates nothing during
                // the measured frames.
                times.Clear();
                heapBefore = GC.GetTotalMemory(forceFullCollection: true);
            }
            game.Servers.Step(BenchGame.FrameSeconds);
            GameManager.Instance.SafeBatteryOff();
            var began = Stopwatch.GetTimestamp();
            // Compares the running total with whole-number division, so fractions of a line carry
            // over: the first three frames bring the total to 3, 6 and 10 lines, and 60 frames to
            // exactly 200.
            for (; lines < (frame + 1L) * LinesPerSecond / FramesPerSecond; lines++)
                ChatManager.Instance.ReceiveMsgbyType(Line(lines));
            FrameLoop.Step(BenchGame.FrameSeconds);
            times.Add(Stopwatch.GetElapsedTime(began).TotalMilliseconds);
        }
        // Both readings follow a forced full collection, so the difference shows what stays
        // reachable, not garbage.
        var growth = GC.GetTotalMemory(forceFullCollection: true) - heapBefore;
        times.Sort();
        game.Results.WriteLine($"{LinesPerSecond} lines a second for {Seconds} s: frames take {times[times.Count / 2]:F2} ms (median), "
            + $"{times[times.Count * 99 / 100]:F2} ms (99 %), {times[^1]:F2} ms (longest); the heap grew by {growth / 1024} KB");
    }

    static SC_Chat Line(long number) => new()
    {
        type = number % 2 == 0 ? eChatType.World : eChatType.Trade,
        charName = $"Guest{number % 97}",
        charGuId = number % 97,
        chat = number % 10 == 0 ? "selling #{0}, cheap"
            : number % 3 == 0 ? $"who comes along to the tombs tonight? we are three, and lack a healer of level {number}"
            : $"안녕하세요 {number}",
        itemList = number % 10 == 0 ? [new TargetItem { itemId = Potion }] : [],
    };
}
