namespace VYRShareLib;

/// <summary>The shared random number generator of the game rules. Any thread may use it.</summary>
public class ThreadSafeRandom : Random
{
    static readonly ThreadSafeRandom instance = new();

    readonly Lock _drawing = new();

    public ThreadSafeRandom() { }

    public ThreadSafeRandom(int seed) : base(seed) { }

    public static ThreadSafeRandom Instance => ThreadOverride ?? instance;

    /// <summary>Overrides <see cref="Instance"/> on this thread, for a server in the client's process that needs an instance of its own.</summary>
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
