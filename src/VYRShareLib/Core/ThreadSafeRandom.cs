namespace VYRShareLib;

/// <summary>The one generator behind every roll. Any thread may draw.</summary>
public class ThreadSafeRandom : Random
{
    static readonly ThreadSafeRandom instance = new();

    readonly Lock _drawing = new();

    public ThreadSafeRandom() { }

    public ThreadSafeRandom(int seed) : base(seed) { }

    public static ThreadSafeRandom Instance => ThreadOverride ?? instance;

    /// <summary>While set, this thread draws from it: a server in a client's process has its own.</summary>
    [field: ThreadStatic]
    public static ThreadSafeRandom? ThreadOverride { get; set; }

    public override int Next()
    {
        lock (_drawing)
            return base.Next();
    }

    public override int Next(int maxValue)
    {
        lock (_drawing)
            return base.Next(maxValue);
    }

    public override int Next(int minValue, int maxValue)
    {
        lock (_drawing)
            return base.Next(minValue, maxValue);
    }

    public override double NextDouble()
    {
        lock (_drawing)
            return base.NextDouble();
    }
}
