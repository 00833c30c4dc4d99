/*
 * Follows a character through absences of different lengths and checks how much faster it gains
 * experience afterwards. The saved logout time is moved back before the character enters, and the
 * result is read from the server's side of the connection.
 */
using VYRShareLib;

namespace ClientTests;

public sealed class RestTests : ServerTest
{
    /// <summary>
    /// From 2 hours without a bonus the rows climb to 50 at 25 hours. The 20000 hours of the last
    /// row must neither exceed that nor fail.
    /// </summary>
    [Theory]
    [InlineData(2, 0)]
    [InlineData(4, 10)]
    [InlineData(9, 20)]
    [InlineData(17, 35)]
    [InlineData(25, 50)]
    [InlineData(20000, 50)]
    public void The_longer_one_was_away_the_faster_one_learns(int hours, int expected)
    {
        var client = EnterZone("Alice", prepare: saved => saved.Info.lastLogout = Servers.Clock.LocalNow.AddHours(-hours));
        Assert.Equal(expected, Bonus());
        Pass(5);
        // A lost connection neither counts as rest nor ends the bonus.
        client.Cut();
        client = EnterZone("Alice");
        Assert.Equal(expected, Bonus());
        // The 5 seconds played before the cut must stay used up, so the range ends below a fresh
        // half hour of 1800 seconds.
        Assert.All(client.Player.Character.StatusEffects.Values, static seconds => Assert.InRange(seconds, 1790, 1796));

        // Reads through the variable client, so after the second entry it asks the new connection.
        int Bonus() => client.Player.Actor.Ai.GetStat(eStat.ExpBonusPer);
    }

    [Fact]
    public void What_is_left_of_a_better_rest_begins_again()
    {
        const int bestRest = 7714;
        var client = EnterZone("Alice", prepare: saved =>
        {
            saved.Info.lastLogout = Servers.Clock.LocalNow.AddHours(-9);
            saved.StatusEffects[bestRest] = 5;
        });
        // Waits longer than the 5 seconds left, so the 50 can only come from an effect that was
        // renewed on entry.
        Pass(10);
        Assert.Equal(50, client.Player.Actor.Ai.GetStat(eStat.ExpBonusPer));
    }

    [Fact]
    public void Who_plays_does_not_rest_even_if_his_game_is_killed()
    {
        var client = EnterZone("Alice", prepare: saved => saved.Info.lastLogout = Servers.Clock.LocalNow.AddHours(-25));
        Pass(100);
        // The logout began 25 hours back, so a value at most 31 seconds old shows that it is
        // updated during play, without a logout.
        Assert.InRange(Servers.Clock.LocalNow - client.Player.Character.Info.lastLogout, TimeSpan.Zero, TimeSpan.FromSeconds(31));
    }

    [Fact]
    public void A_new_hero_has_not_rested() => Assert.Equal(0, EnterZone("Alice").Player.Actor.Ai.GetStat(eStat.ExpBonusPer));
}
