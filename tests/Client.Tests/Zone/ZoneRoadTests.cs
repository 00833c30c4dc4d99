/*
 * Follows one hero from login through travel to another zone and a restart of client and server,
 * comparing what the client shows with what the hero had before.
 */
using System.Numerics;
using Showcase;
using VYRClient;

namespace ClientTests;

/// <summary>Into a zone, through it and out again.</summary>
public sealed class ZoneRoadTests : ZoneGame
{
    [Fact]
    public void The_hero_stands_among_the_townspeople_and_is_found_there_after_a_new_login()
    {
        Enter(new Hero { Name = "Alice", Level = 12 });
        Assert.False(IsBoxShown);
        Assert.Equal(("Alice", 12), (Me.GetCharacterAi().GetName(), Me.GetCharacterAi().level));
        Assert.Contains(Zone.ZCCList, other => other.GetCharacterAi().IsNpc() && other.Model != null);

        Play(Stage.Travel(Meadow));
        var place = Me.Transform.Position;
        // The hero passed on here has ZoneId 0, so Meadow is not supplied by the test.
        LogInAnew();
        Assert.Equal(Meadow, SceneLoader.Instance.enterZoneId);
        Assert.InRange(Vector3.Distance(place, Me.Transform.Position), 0, 0.5f);
    }
}
