using System.Diagnostics;

namespace VYRClient;

public static class StopwatchExtentions
{
    /// <summary>Ends a measurement, and starts the next one when asked to. This client writes no timing lines.</summary>
    public static void PrintLog(this Stopwatch sw, string name, bool restart = false, string extramsg = "")
    {
        sw.Stop();
        if (restart)
            sw.Restart();
    }
}
