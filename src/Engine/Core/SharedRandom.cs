namespace Engine;

/// <summary>The random numbers that the whole game shares. The same seed gives the same numbers on every device.</summary>
public static class SharedRandom
{
    static Random _stream = new();

    public static void Seed(int seed) => _stream = new Random(seed);

    /// <summary>Returns a number from <paramref name="from"/> up to, but not including, <paramref name="to"/>.</summary>
    public static int Range(int from, int to) => _stream.Next(from, to);
}
