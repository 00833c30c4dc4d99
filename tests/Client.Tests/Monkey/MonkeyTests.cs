namespace ClientTests;

/// <summary>Plays a few short random games. "tools/monkey" plays other seeds and longer games.</summary>
public class MonkeyTests
{
    public static TheoryData<int, int> Games()
    {
        if (Environment.GetEnvironmentVariable("MONKEY")?.Split(' ').Select(int.Parse).ToArray() is not [var first, var last, var steps])
            return new() { { 2, 400 }, { 7, 300 }, { 8, 200 } };
        return [.. Enumerable.Range(first, last - first + 1).Select(seed => (seed, steps))];
    }

    [Theory, MemberData(nameof(Games))]
    public void Random_input_never_blocks_the_game_and_client_and_server_agree(int seed, int steps)
    {
        using var game = new MonkeyGame(seed);
        game.Run(steps);
    }

    /// <summary>The games differ if state outlives the first one, or if a result depends on the machine's speed.</summary>
    [Fact]
    public void The_same_seed_repeats_the_same_random_game()
    {
        Assert.Equal(Play(), Play());

        static List<string> Play()
        {
            using var game = new MonkeyGame(17);
            game.Run(150);
            return [.. game.Steps];
        }
    }
}
