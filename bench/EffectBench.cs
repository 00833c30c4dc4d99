using System.Diagnostics;
using System.Numerics;
using Engine;
using VYRClient;

namespace Bench;

/// <summary>Measures frames with 200 effects at once in an empty zone, without a window.</summary>
static class EffectBench
{
    const int Meadow = 2, EffectsAtOnce = 200;

    /// <summary>Frames per round. All rounds together must last less than the minute after which an idle game saves power.</summary>
    static readonly int EffectFrames = Iterations.Of(700);

    /// <summary>The effect ids of sparks, cuts, fire, ice and a skill's hit.</summary>
    static readonly int[] FightEffects = [10050, 12001, 12006, 12007, 13101];

    public static void Run()
    {
        using var game = new BenchGame(Meadow);
        var results = game.Results;
        game.TakeOverServerSteps();
        results.WriteLine("effects  median ms  99 % ms  bytes a frame  starts a frame");
        foreach (var count in (int[])[0, EffectsAtOnce])
            MeasureEffects(count, results);
    }

    /// <summary>Times whole frames, in which each ended effect is replaced. Frames below 0 are the warm-up.</summary>
    static void MeasureEffects(int count, TextWriter results)
    {
        var keys = new uint[count];
        var times = new double[EffectFrames];
        var position = ZonePlayer.OwnCharacter!.Transform.Position;
        long before = 0, starts = 0;
        for (var frame = -EffectFrames; frame < EffectFrames; frame++)
        {
            if (frame == 0)
            {
                before = GC.GetAllocatedBytesForCurrentThread();
                starts = 0;
            }
            var began = Stopwatch.GetTimestamp();
            for (var i = 0; i < Math.Min(count, frame + EffectFrames); i++)
            {
                if (EffectManager.IsEffectPlay(keys[i]))
                    continue;
                keys[i] = EffectManager.PlayEffect(FightEffects[i % FightEffects.Length], position + new Vector3(i % 15, 1, i / 15));
                starts++;
            }
            FrameLoop.Step(BenchGame.FrameSeconds);
            times[Math.Max(frame, 0)] = Stopwatch.GetElapsedTime(began).TotalMilliseconds;
        }
        var bytes = (GC.GetAllocatedBytesForCurrentThread() - before) / EffectFrames;
        Array.Sort(times);
        results.WriteLine($"{count,7}  {times[EffectFrames / 2],9:F2}  {times[EffectFrames * 99 / 100],7:F2}  {bytes,13}  {(double)starts / EffectFrames,14:F1}");
    }
}
