namespace Bench;

/// <summary>How often things are repeated: with the word "quick" just often enough to see that they run.</summary>
static class Iterations
{
    public static readonly bool IsQuick = Environment.GetCommandLineArgs().Contains("quick");

    public static int Of(int wanted) => IsQuick ? Math.Max(1, wanted / 20) : wanted;
}
