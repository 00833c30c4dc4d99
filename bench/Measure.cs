using System.Diagnostics;

namespace Bench;

/// <summary>Compares the times of several actions. It runs them in turns, so that a busy machine slows all of them alike.</summary>
static class Measure
{
    static readonly TimeSpan RoundTime = TimeSpan.FromMilliseconds(20), PhaseTime = TimeSpan.FromMilliseconds(Iterations.Of(300));

    /// <summary>Prints each action's best time and allocated bytes per run, and its time relative to the first action's.</summary>
    public static void Compare(string what, params (string Name, Action Run)[] rivals)
    {
        var best = new double[rivals.Length];
        var allocated = new long[rivals.Length];
        var counts = new int[rivals.Length];
        Array.Fill(best, double.MaxValue);
        for (var i = 0; i < rivals.Length; i++)
            counts[i] = WarmUp(rivals[i].Run);

        for (var round = 0; round < Iterations.Of(40); round++)
        {
            for (var i = 0; i < rivals.Length; i++)
            {
                var bytes = GC.GetAllocatedBytesForCurrentThread();
                var start = Stopwatch.GetTimestamp();
                for (var n = counts[i]; n > 0; n--)
                    rivals[i].Run();
                var time = Stopwatch.GetElapsedTime(start).TotalMicroseconds / counts[i];
                best[i] = Math.Min(best[i], time);
                allocated[i] = (GC.GetAllocatedBytesForCurrentThread() - bytes) / counts[i];
            }
        }

        Console.WriteLine(what);
        for (var i = 0; i < rivals.Length; i++)
            Console.WriteLine($"  {rivals[i].Name,-20} {best[i],10:0.00} us {allocated[i],10} bytes allocated   {best[i] / best[0],6:0.0} x");
    }

    /// <summary>Runs an action until its code is fully optimized, and returns the number of runs that fill a round.</summary>
    static int WarmUp(Action run)
    {
        var count = 0;
        for (var phase = 0; phase < 4; phase++)
        {
            var start = Stopwatch.GetTimestamp();
            count = 0;
            while (Stopwatch.GetElapsedTime(start) < PhaseTime)
            {
                run();
                count++;
            }
        }
        return Math.Max(1, (int)(count * (RoundTime / PhaseTime)));
    }
}
