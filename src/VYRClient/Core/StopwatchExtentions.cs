using System.Diagnostics;

namespace VYRClient;

public static class StopwatchExtentions
{
    /// <summary>Stops the stopwatch, and restarts it if <paramref name="restart"/> is true. Despite its name, logs nothing.</summary>
    [PublicAPI]
    public static void PrintLog(this Stopwatch sw, string name, bool restart = false, string extramsg = "")
    {
        sw.Stop();
        if (restart)
            sw.Restart();
    }
}
