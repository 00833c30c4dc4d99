/*
 * Writes 40 lines of a million characters, twice the limit, and measures the file after the log is
 * closed.
 */
using Engine;
using Game;

namespace ClientTests;

public sealed class RunLogTests : HeadlessGame
{
    [Fact]
    public void The_log_file_stops_growing_at_20_MB()
    {
        var line = new string('x', 1_000_000);
        using (new RunLog())
        {
            for (var i = 0; i < 40; i++)
                Log.Info(line);
        }
        Assert.InRange(new FileInfo(RunLog.FilePath!).Length, 19_000_000, 22_000_000);
    }
}
