/*
 * Builds widgets, lets UIDrawing.Update turn them into batches, and checks the batches in
 * UIDrawing.Screen: how many there are, their queues, versions, colours and geometry. Changes to a
 * widget show in the batches only after the next Update, so every check follows one. The Area and
 * Leftmost helpers measure the vertices, which lets the fill and circle tests judge a shape
 * without knowing how it was cut into quads.
 */
using System.Numerics;
using Engine;

namespace EngineTests;

public sealed class DrawingTests : UITestBase
{
    static string Queues() => string.Join(' ', UIDrawing.Screen.Select(b => b.Queue));

    [Fact]
    public void Widgets_share_a_draw_call_and_rebuild_it_only_after_a_change()
    {
        var layer = Layer("WindowPanel", 2000);
        layer.StartQueue = 4000;
        layer.SortingLayer = "UI";
        var window = Add<Sprite>(layer.Object, "window", 100, 0, 400, 400);
        for (var i = 0; i < 10; i++)
            Add<Sprite>(window.Object, $"{i}", i * 10, depth: i);
        UIDrawing.Update();
        var batch = Assert.Single(UIDrawing.Screen);
        // The window and its ten children are 11 sprites with 4 vertices each, so 44 in one batch,
        // which takes the layer's StartQueue.
        Assert.Equal((44, 4000), (batch.Vertices.Length, batch.Queue));
        // The middle of a 1920 by 1080 screen is (960, 540). The window's centre is 100 to the
        // right and half its size is 200, so its corner is at (860, 340).
        Assert.Equal(new Vector2(860, 340), new Vector2(batch.Vertices[0].Position.X, batch.Vertices[0].Position.Y));
        var version = batch.Version;
        UIDrawing.Update();
        Assert.Equal(version, batch.Version);
        window.Alpha = 0.5f;
        UIDrawing.Update();
        Assert.NotEqual(version, batch.Version);
        // The top byte of the colour is alpha. Half of 255 is 127.5, so either rounding passes,
        // and the children must have taken on the window's alpha too.
        Assert.All(batch.Vertices.ToArray(), v => Assert.InRange(v.Color >> 24, 127u, 128u));
        window.Alpha = 0;
        UIDrawing.Update();
        Assert.Empty(UIDrawing.Screen);
    }

    [Fact]
    public void A_3D_object_in_a_widget_is_drawn_in_depth_order()
    {
        var layer = Layer("WindowPanel", 2000);
        var texture = new Texture("t", 1, 1, new byte[4]);
        Add<Sprite>(layer.Object, "back", width: 500, height: 500);
        var host = Add<Widget>(layer.Object, "host", depth: 1);
        host.Embeds3D = true;
        var front = Add<TextureWidget>(layer.Object, "front", depth: 2);
        front.MainTexture = texture;
        UIDrawing.Update();
        // The host gets an entry of its own between the two widgets, since a single batch for back
        // and front would leave no queue for the 3D object in between.
        Assert.Equal([null, "host", null], UIDrawing.Screen.Select(b => b.Host == null ? null : b.Host.Name));
        Assert.Equal(("1 2 3", 2, 3), (Queues(), host.RenderQueue, front.RenderQueue));
    }

    [Fact]
    public void FillAmount_sets_the_covered_fraction_of_a_sprite()
    {
        var sprite = Add<Sprite>(Layer("WindowPanel", 2000).Object, "fill", width: 200, height: 100);
        sprite.Kind = SpriteKind.Filled;
        foreach (var direction in Enum.GetValues<FillDirection>())
        {
            foreach (var amount in new[] { 0.1f, 0.5f, 0.8f, 1 })
            {
                sprite.FillDirection = direction;
                sprite.FillAmount = amount;
                UIDrawing.Update();
                var area = UIDrawing.Screen.Sum(b => Area(b.Vertices));
                // Radial fills cover a fraction of the angle. On a rectangle the area has the same fraction only if the sweep is symmetric.
                var expected = 20000 * amount;
                // Swept from a corner, 45 degrees of a 200 by 100 rectangle cover 5000 or 15000
                // units and not half of 20000, so Radial90 gets only the range check. The
                // tolerance of 200 is one percent of the full area.
                if (direction < FillDirection.Radial90 || (amount is 0.5f or 1 && direction != FillDirection.Radial90))
                    Assert.Equal(expected, area, 200f);
                else
                    Assert.InRange(area, 1, 20000);
            }
        }
    }

    [Fact]
    public void A_round_image_stays_a_full_circle_beyond_its_texture()
    {
        var picture = Add<TextureWidget>(Layer("WindowPanel", 2000).Object, "round", width: 200, height: 100);
        picture.MainTexture = new Texture("t", 1, 1, new byte[4]);
        picture.IsRound = true;
        // The second and third parts reach outside 0 to 1, on the left and on the right and at one
        // end of Y.
        foreach (var part in new[] { new Rect(0.2f, 0.2f, 0.4f, 0.4f), new Rect(-0.2f, 0.5f, 0.4f, 0.4f), new Rect(0.8f, -0.2f, 0.4f, 0.4f) })
        {
            picture.Part = part;
            UIDrawing.Update();
            // An ellipse with half axes 100 and 50 has the area π × 5000, about 15708. The
            // tolerance leaves room for a shape made of straight edges.
            Assert.Equal(MathF.PI / 4 * 20000, UIDrawing.Screen.Sum(b => Area(b.Vertices)), 100f);
            // The smallest U must equal the part's X even at -0.2, so coordinates outside the
            // texture are not clamped.
            Assert.Equal(part.X, UIDrawing.Screen.Min(b => Leftmost(b.Vertices)), 0.01f);
        }
    }

    static float Leftmost(ReadOnlySpan<UIVertex> vertices)
    {
        var least = float.PositiveInfinity;
        foreach (ref readonly var vertex in vertices)
            least = Math.Min(least, vertex.Uv.X);
        return least;
    }

    /// <summary>
    /// Expects quads of four vertices in order around the edge and splits each along the diagonal
    /// from its first to its third corner. A length that is no multiple of 4 would read past the
    /// end.
    /// </summary>
    static float Area(ReadOnlySpan<UIVertex> vertices)
    {
        var area = 0f;
        for (var i = 0; i < vertices.Length; i += 4)
            area += Triangle(vertices[i], vertices[i + 1], vertices[i + 2]) + Triangle(vertices[i], vertices[i + 2], vertices[i + 3]);
        return area;
    }

    /// <summary>
    /// Half the length of the cross product is the area whatever the winding, so flipped triangles
    /// add to the sum and don't cancel others.
    /// </summary>
    static float Triangle(UIVertex a, UIVertex b, UIVertex c) => Vector3.Cross(b.Position - a.Position, c.Position - a.Position).Length() / 2;
}
