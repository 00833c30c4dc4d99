using System.Diagnostics;
using Engine;

namespace Showcase;

/// <summary>"time drawing NAME" draws 50 frames, and logs the time per frame, also relative to the first timing of the run.</summary>
public static class DrawTiming
{
    const int WarmFrames = 10, TimedFrames = 40;

    static (double Time, double Work)? _first;

    public static void AddCommands() => RunCommands.Add("time drawing", static step =>
    {
        var name = step.Word(0, "what is drawn");
        var times = new List<double>();
        long last = Stopwatch.GetTimestamp(), calls = FrameOutput.DrawCalls;
        var worked = TimeSpan.Zero;
        FrameLoop.FrameOutput.IsScreenshotWanted = true;
        return () =>
        {
            times.Add(Stopwatch.GetElapsedTime(last).TotalMilliseconds);
            var callsInFrame = FrameOutput.DrawCalls - calls;
            last = Stopwatch.GetTimestamp();
            calls = FrameOutput.DrawCalls;
            if (times.Count == WarmFrames)
                worked = Environment.CpuUsage.TotalTime;
            if (times.Count < WarmFrames + TimedFrames)
                return false;
            FrameLoop.FrameOutput.IsScreenshotWanted = false;
            var median = times.Skip(WarmFrames).Order().ElementAt(TimedFrames / 2);
            // CPU time per frame: other programs on the machine affect it far less than the median.
            var work = (Environment.CpuUsage.TotalTime - worked).TotalMilliseconds / TimedFrames;
            var first = _first ??= (median, work);
            Log.Info($"{name}: {callsInFrame} draw calls, {median:F1} ms a frame, {median / first.Time:F2} times the first; "
                + $"{work:F0} ms of all cores, {work / first.Work:F2} times; "
                + $"{(GraphicsQuality.SunShadows ? "true" : "simple")} shadows, the world at {GraphicsQuality.RenderScale:P0}");
            return true;
        };
    });
}
