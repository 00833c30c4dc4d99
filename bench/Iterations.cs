namespace Bench;

/// <summary>Scales the number of repetitions: with the argument "quick" a benchmark runs just long enough to show that it works.</summary>
static class Iterations
{
    public static readonly bool IsQuick = Environment.GetCommandLineArgs().Contains("quick");

    public static int Of(int wanted) => IsQuick ? Math.Max(1, wanted / 20) : wanted;
}
