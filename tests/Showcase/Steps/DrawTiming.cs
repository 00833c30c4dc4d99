using System.Diagnostics;
using Engine;

namespace Showcase;

/// <summary>"time drawing NAME" draws every frame for a while, and logs what a frame takes, also beside the first one that the run has timed.</summary>
public static class DrawTiming
{
    const int WarmFrames = 10, TimedFrames = 40;

    static double? _first;

    public static void AddCommands() => RunCommands.Add("time drawing", static step =>
    {
        string name = step.Word(0, "what is drawn");
        var times = new List<double>();
        long last = Stopwatch.GetTimestamp(), calls = Output.DrawCalls;
        FrameLoop.Output.IsPictureWanted = true;
        return () =>
        {
            times.Add(Stopwatch.GetElapsedTime(last).TotalMilliseconds);
            long callsInFrame = Output.DrawCalls - calls;
            (last, calls) = (Stopwatch.GetTimestamp(), Output.DrawCalls);
            if (times.Count < WarmFrames + TimedFrames)
                return false;
            FrameLoop.Output.IsPictureWanted = false;
            double median = times.Skip(WarmFrames).Order().ElementAt(TimedFrames / 2);
            _first ??= median;
            Log.Info($"{name}: {callsInFrame} draw calls, {median:F1} ms a frame, {median / _first:F1} times the first; "
                + $"{(GraphicsQuality.SunShadows ? "true" : "simple")} shadows, the world at {GraphicsQuality.RenderScale:P0}");
            return true;
        };
    });
}
