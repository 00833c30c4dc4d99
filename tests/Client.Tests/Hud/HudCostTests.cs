using System.Diagnostics;
using VYRClient;

namespace ClientTests;

/// <summary>The HUD's cost is what a frame needs more with it than without it.</summary>
public sealed class HudCostTests(ITestOutputHelper output) : HudGame
{
    const int FramesMeasured = 6000;

    /// <summary>Others make garbage by chance, in some dozen frames more or fewer each time. Once a second from the HUD would add a hundred.</summary>
    const int Scatter = 50;

    [Fact]
    public void A_full_hud_in_which_nothing_changes_is_quick_and_makes_no_garbage()
    {
        EnterAlone();
        Stage.Give(Potion, 20);
        Stage.Slot(1, Potion, 1);
        Stage.Give(SpeedPotion, 20);
        Stage.Slot(2, SpeedPotion, 1);
        Stage.Effect(7302);
        for (var i = 0; i < 12; i++)
            ZonePlayer.Instance.Pick(Meet(Merchant, i - 6, 8), false, false);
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

    /// <summary>Pings and the server make garbage now and then; the time is the median, which other work on the machine leaves alone.</summary>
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
