using System.Diagnostics;

namespace VYRShareLib;

/// <summary>Benchmark of the two-key containers.</summary>
public static class testClass
{
    const int Count = 1_000_000;

    /// <summary>Logs the time of a million additions and a million random lookups in each container.</summary>
    [PublicAPI]
    public static void test()
    {
        var map = new Map2D<int, int, int>();
        var dictionary = new MultiKeyDictionary<int, int, int>();
        Time("Map2D add", i => map.Add(i / 1000, i % 1000, i));
        Time("MultiKeyDictionary add", i => dictionary.Add(i / 1000, i % 1000, i));
        Time("Map2D read", _ => map.GetValue(ThreadSafeRandom.Instance.Next(Count / 1000), ThreadSafeRandom.Instance.Next(1000)));
        Time("MultiKeyDictionary read", i => _ = dictionary[ThreadSafeRandom.Instance.Next(Count / 1000), ThreadSafeRandom.Instance.Next(1000)]);
    }

    static void Time(string name, Action<int> step)
    {
        var watch = Stopwatch.StartNew();
        for (var i = 0; i < Count; i++)
            step(i);
        VYRLog.Info($"{name}: {watch.ElapsedTicks}");
    }
}
