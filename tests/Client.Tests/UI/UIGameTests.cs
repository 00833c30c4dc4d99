using System.Globalization;
using System.Numerics;
using Engine;

namespace ClientTests;

/// <summary>Checks that <see cref="UIGame"/> removes the state that the previous test of the process has left.</summary>
public sealed class UIGameTests : UIGame
{
    /// <summary>The rows run in one process, so each would notice state left by the other.</summary>
    [Theory, InlineData(700), InlineData(900)]
    public void Pointer_culture_and_posted_actions_are_reset_between_tests(int x)
    {
        Frames(1);
        Assert.Equal((Vector2.Zero, "en-US"), (Input.Pointer, CultureInfo.CurrentCulture.Name));
        Input.FeedPointer(new Vector2(x, 500));
        Localization.Language = "中文";
        Frames(1);
        MainThread.Post(static () => Log.Error("An earlier test has posted this"));
    }
}
