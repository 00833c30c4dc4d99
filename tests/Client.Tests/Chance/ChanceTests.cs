namespace ClientTests;

/// <summary>A few short games by chance. "tools/chance" asks for other seeds and longer games.</summary>
public class ChanceTests
{
    public static TheoryData<int, int> Games()
    {
        if (Environment.GetEnvironmentVariable("CHANCE")?.Split(' ').Select(int.Parse).ToArray() is not [var first, var last, var steps])
            return new() { { 2, 400 }, { 7, 300 }, { 8, 200 } };
        return [.. Enumerable.Range(first, last - first + 1).Select(seed => (seed, steps))];
    }

    [Theory, MemberData(nameof(Games))]
    public void Whatever_is_pressed_the_game_goes_on_and_both_sides_agree(int seed, int steps)
    {
        using var game = new ChanceGame(seed);
        game.Run(steps);
    }
}
