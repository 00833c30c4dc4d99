namespace VYRShareLib;

/// <summary>The one generator behind every roll. Any thread may draw.</summary>
public class ThreadSafeRandom : Random
{
    static readonly ThreadSafeRandom instance = new();

    readonly Lock _drawing = new();

    public static ThreadSafeRandom Instance => instance;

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
