/*
 * Checks how models and woods are placed in painted landscapes. The first test reads the light and
 * the covered pixels around a tower, whose model must already be built in artifacts. The second
 * lets the wood report its places and draws no conclusion from pixels.
 */
using System.Numerics;
using Builder.Art.Scenery;

namespace Builder.Tests;

public class PictureSceneTests
{
    /// <summary>A tower, lit from low on its left, casts a shadow to the right and hides what is behind it.</summary>
    [Fact]
    public void Models_in_a_painting_cast_shadows_and_cover_the_background()
    {
        var land = new Terrain((_, _) => 0, new(-1, 0.6f, 0));
        var pictureScene = new PictureScene(land, new(Path.Combine(Repository.FindRoot(), "artifacts", "content", "models")));
        pictureScene.Put("tower", 0, 30);
        pictureScene.CastShadows();

        (float Sun, float Sky) LightAt(float x) => pictureScene.LightAt(new(x, 0, 30), Vector3.Zero);
        // The tower stands at x = 0 and the sun at negative x. The ground at -8 is therefore fully
        // lit and at 8 fully dark, while close by at 2 the tower hides part of the sky.
        Assert.Equal(1, LightAt(-8).Sun);
        Assert.Equal(0, LightAt(8).Sun);
        Assert.InRange(LightAt(2).Sky, 0.4f, 0.95f);

        using var painting = new Painting(new([Vector3.One, Vector3.One], default, default, 0, 0, default, 10000), 560, 2);
        painting.DrawLand(land, (_, _, _) => Vector3.One, new(0.5f), new(0.5f), scene: pictureScene);
        Assert.True(painting.IsFree(960, 500, 100));
        pictureScene.Draw(painting);
        // The last number is a distance. The tower at 30 covers this pixel for things at 100, but
        // not for those at 20, and leaves the pixel further right free.
        Assert.False(painting.IsFree(960, 500, 100));
        Assert.True(painting.IsFree(960, 500, 20));
        Assert.True(painting.IsFree(1200, 500, 100));
    }

    [Fact]
    public void Neighbouring_pines_of_a_row_have_different_random_offsets()
    {
        const float distance = 100, spacing = 2.5f;
        using var painting = new Painting(new([Vector3.One, Vector3.One], default, default, 0, 0, default, 10000), 560, 2);
        var places = new List<float>();
        var flat = new Terrain((_, _) => 0, Vector3.UnitY);
        // The range is only 0.1 deep, so that a single row is drawn and successive places are
        // neighbours.
        Woods.DrawPines(painting, flat, dark: default, lit: default, size: 1, where: NotePlace, nearest: distance - 0.1f, farthest: distance);
        Assert.InRange(places.Count, 45, 52);
        // Neighbouring pines with equal random offsets would be exactly one spacing apart.
        Assert.DoesNotContain(places.Zip(places.Skip(1)), pair => Math.Abs(pair.Second - pair.First - spacing) < 0.0005f);

        float NotePlace(float x, float z)
        {
            places.Add(x);
            return 0;
        }
    }
}
