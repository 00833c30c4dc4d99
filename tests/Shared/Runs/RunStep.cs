using System.Globalization;

namespace TestSupport;

/// <summary>One line of a scripted run: a command, with its arguments in <see cref="Words"/>.</summary>
public sealed record RunStep(int Line, string Text, IReadOnlyList<string> Words)
{
    public string Word(int index, string what) => index < Words.Count ? Words[index] : throw Wrong($"{what} is missing");

    public float Number(int index, string what) =>
        float.TryParse(Word(index, what), NumberStyles.Float, CultureInfo.InvariantCulture, out var number) ? number : throw Wrong($"{what} must be a number");

    public RunException Wrong(string problem) => new($"line {Line}: {Text}: {problem}");
}
