using System.Diagnostics;
using Showcase;
using VYRClient;

namespace ClientTests;

public sealed class ZoneRoadTests : ZoneGame
{
    [Theory]
    [InlineData(1)][InlineData(2)][InlineData(3)][InlineData(4)]
    public void Enters(int n)
    {
        var w = Stopwatch.StartNew();
        Enter();
        Console.WriteLine($"{n} {w.ElapsedMilliseconds} ms, {Engine.Clock.FrameCount} frames, {Zone.ZCCList.Count}\n{string.Join('\n', Lines)}");
        Seconds(3);
        LogInAnew();
    }
}
