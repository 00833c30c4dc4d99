using System.Diagnostics;
using VYRClient;

namespace ClientTests;

/// <summary>Compares the time and the garbage of a frame with and without the HUD.</summary>
public sealed class HudCostTests(ITestOutputHelper output) : HudGame
{
    const int FramesMeasured = 6000;

    /// <summary>Allowed difference in frames with garbage. Other code varies by some dozen frames; garbage from the HUD once a second would add a hundred.</summary>
    const int Scatter = 50;

    [Fact]
    public void A_full_HUD_without_changes_is_fast_and_allocates_no_memory()
    {
        EnterAlone();
        Stage.Give(Potion, 20);
        Stage.Slot(1, Potion, 1);
        Stage.Give(SpeedPotion, 20);
        Stage.Slot(2, SpeedPotion, 1);
        Stage.Effect(7302);
        for (var i = 0; i < 12; i++)
            ZonePlayer.Instance.Pick(Meet(Merchant, i - 6, 8), isAuto: false, isInteraction: false);
        Click("btn_pageUp");
        Seconds(10);
        var with = Measure();
        UI.GetUIPanel(UIManager.eUIPanelType.Widget)!.Object.SetActive(false);
        Seconds(10);
        var without = Measure();

        output.WriteLine($"with {with}, without {without}");
        Assert.True(with.FramesWithGarbage <= without.FramesWithGarbage + Scatter, $"with {with}, without {without}");
        Assert.InRange(with.Milliseconds - without.Milliseconds, -1, 0.5);
    }

    /// <summary>Counts the frames with garbage, some of it from pings and the server, and returns the median frame time, which other work on the machine hardly changes.</summary>
    (int FramesWithGarbage, double Milliseconds) Measure()
    {
        var times = new double[FramesMeasured];
        var dirty = 0;
        for (var i = 0; i < times.Length; i++)
        {
            var bytes = GC.GetAllocatedBytesForCurrentThread();
            var start = Stopwatch.GetTimestamp();
            Frames(1);
            times[i] = Stopwatch.GetElapsedTime(start).TotalMilliseconds;
            dirty += GC.GetAllocatedBytesForCurrentThread() > bytes ? 1 : 0;
        }
        Array.Sort(times);
        return (dirty, times[FramesMeasured / 2]);
    }
}
