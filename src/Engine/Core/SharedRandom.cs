namespace Engine;

/// <summary>The stream of chance that the game shares. After the same seed every device draws the same.</summary>
public static class SharedRandom
{
    static Random _stream = new();

    public static void Seed(int seed) => _stream = new Random(seed);

    /// <summary>From the first number up to, but without, the second.</summary>
    public static int Range(int from, int to) => _stream.Next(from, to);
}
