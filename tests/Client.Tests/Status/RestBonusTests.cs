/*
 * Checks the experience bonus that the server grants for time spent offline. Each test sets the
 * last logout in the saved character before it enters, then reads the bonus from the server's
 * stats or the remaining seconds of its status effects.
 */
using VYRShareLib;

namespace ClientTests;

public sealed class RestBonusTests : ServerTest
{
    /// <summary>
    /// The rows sample each stage of the bonus, and the last one shows that it stays at 50 however
    /// long the absence.
    /// </summary>
    [Theory]
    [InlineData(2, 0)]
    [InlineData(4, 10)]
    [InlineData(9, 20)]
    [InlineData(17, 35)]
    [InlineData(25, 50)]
    [InlineData(20000, 50)]
    public void A_longer_absence_gives_a_higher_experience_bonus(int hours, int expected)
    {
        var client = EnterZone("Alice", prepare: saved => saved.Info.lastLogout = Servers.Clock.LocalNow.AddHours(-hours));
        Assert.Equal(expected, Bonus());
        Pass(5);
        // A lost connection neither counts as rest nor ends the bonus.
        client.Cut();
        client = EnterZone("Alice");
        Assert.Equal(expected, Bonus());
        // Time keeps running down across the lost connection and is not started afresh. After 2
        // hours there is no effect, and the check passes on an empty collection.
        Assert.All(client.Player.Character.StatusEffects.Values, static seconds => Assert.InRange(seconds, 1790, 1796));

        int Bonus() => client.Player.Actor.Ai.GetStat(eStat.ExpBonusPer);
    }

    [Fact]
    public void A_rest_renews_a_better_experience_bonus_that_is_still_active()
    {
        const int bestRest = 7714;
        var client = EnterZone("Alice", prepare: saved =>
        {
            saved.Info.lastLogout = Servers.Clock.LocalNow.AddHours(-9);
            saved.StatusEffects[bestRest] = 5;
        });
        Pass(10);
        // Nine hours alone would give 20, and the saved effect had 5 seconds left. A bonus of 50
        // after 10 seconds means the better effect was started again.
        Assert.Equal(50, client.Player.Actor.Ai.GetStat(eStat.ExpBonusPer));
    }

    [Fact]
    public void The_time_of_the_last_logout_stays_current_while_a_player_is_online()
    {
        var client = EnterZone("Alice", prepare: saved => saved.Info.lastLogout = Servers.Clock.LocalNow.AddHours(-25));
        Pass(100);
        // The saved time has to be refreshed about every 30 seconds, so a game that ends abruptly
        // cannot count its playing time as rest.
        Assert.InRange(Servers.Clock.LocalNow - client.Player.Character.Info.lastLogout, TimeSpan.Zero, TimeSpan.FromSeconds(31));
    }

    [Fact]
    public void A_new_hero_has_no_experience_bonus_for_rest() => Assert.Equal(0, EnterZone("Alice").Player.Actor.Ai.GetStat(eStat.ExpBonusPer));
}
