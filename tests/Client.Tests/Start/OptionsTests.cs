/*
 * Checks Options.Read, which returns null when the game should not start and writes the reason or
 * the help to the given writer.
 */
using Game;
using VYRClient;

namespace ClientTests;

public sealed class OptionsTests
{
    [Theory]
    [InlineData("", eEdition.Age18)]
    [InlineData("--edition 15 --headless", eEdition.Age15)]
    [InlineData("--edition 16", null)]
    [InlineData("--help", null)]
    public void Command_line_options_default_to_edition_18_and_errors_show_the_help(string line, eEdition? edition)
    {
        var answer = new StringWriter();
        // Empty entries are removed because splitting an empty line would otherwise yield one
        // empty argument instead of none.
        Assert.Equal(edition, Options.Read(line.Split(' ', StringSplitOptions.RemoveEmptyEntries), answer)?.Edition);
        Assert.Equal(edition is null, answer.ToString().Contains("--account NAME"));
        // A request for help prints the help without a complaint, whereas a bad value prints both.
        Assert.Equal(line == "--edition 16", answer.ToString().Contains("Not understood: --edition 16"));
    }
}
