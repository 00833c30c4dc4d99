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
    public void The_program_opens_for_adults_and_says_what_else_it_can(string line, eEdition? edition)
    {
        var answer = new StringWriter();
        Assert.Equal(edition, Options.Read(line.Split(' ', StringSplitOptions.RemoveEmptyEntries), answer)?.Edition);
        Assert.Equal(edition is null, answer.ToString().Contains("--account NAME"));
        Assert.Equal(line == "--edition 16", answer.ToString().Contains("Not understood: --edition 16"));
    }
}
