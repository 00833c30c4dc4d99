using System.Diagnostics;

namespace VYRClient;

public static class StopwatchExtentions
{
    /// <summary>Stops a measurement, and begins the next one if <paramref name="restart"/> is set. This client logs no timings.</summary>
    [PublicAPI]
    public static void PrintLog(this Stopwatch sw, string name, bool restart = false, string extramsg = "")
    {
        sw.Stop();
        if (restart)
            sw.Restart();
    }
}
