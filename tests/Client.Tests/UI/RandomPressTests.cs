using System.Numerics;
using Engine;

namespace ClientTests;

/// <summary>Presses random objects. An error fails the test, and so does a screen on which nothing can be pressed.</summary>
public sealed class RandomPressTests : ZoneGame
{
    const int Presses = 700, MostIdleSeconds = 120, RememberedPresses = 8;

    [Fact]
    public void Random_presses_never_cause_an_error_or_a_dead_end()
    {
        var random = new Random(1);
        var last = new Queue<string>();
        var idleSeconds = 0;
        Enter(new Hero { Level = 45 });
        Stage.Give(1001, 5);
        for (var press = 0; press < Presses; press++)
        {
            var places = PlacesToPress();
            // Presses the back key only while a window is open. Otherwise, it would ask whether to quit the game.
            if (UI.FrontStack() != 0 && random.Next(14) == 0)
            {
                last.Enqueue("back");
                PressBack();
            }
            else if (places.Count > 0)
            {
                var (target, place) = places.ElementAt(random.Next(places.Count));
                last.Enqueue(target.Name);
                Press(place);
            }
            else
            {
                Seconds(1, 0.1f);
                idleSeconds++;
                Assert.True(idleSeconds < MostIdleSeconds, $"Nothing can be pressed any more after {string.Join(", ", last)}");
                continue;
            }
            idleSeconds = 0;
            if (last.Count > RememberedPresses)
                last.Dequeue();
            Assert.True(Errors.Count == 0, $"After {string.Join(", ", last)}");
        }
    }

    /// <summary>Returns a point on each object that takes touches.</summary>
    static Dictionary<SceneObject, Vector2> PlacesToPress()
    {
        var places = new Dictionary<SceneObject, Vector2>();
        for (var x = 20; x < Screen.Width; x += 44)
        {
            for (var y = 16; y < Screen.Height; y += 32)
            {
                if (UIEvents.HitAt(new Vector2(x, y)) is { } hit && hit != null)
                    places[hit] = new Vector2(x, y);
            }
        }
        return places;
    }
}
