/*
 * Checks ray casts, sphere casts and trigger events against colliders placed in the test's scene.
 * Place creates an object with one collider, and Hills builds a wavy mesh whose height can be
 * computed at any vertex. The random tests use a fixed seed, so a failure can be repeated.
 * Threshold records trigger events for the last test.
 */
using System.Numerics;
using Engine;

namespace EngineTests;

public sealed class PhysicsQueryTests : HeadlessGame
{
    static readonly Vector3 Down = -Vector3.UnitY;

    static T Place<T>(Vector3 at, int layer = 0) where T : Collider, new()
    {
        var holder = new SceneObject("c") { Layer = layer };
        holder.Transform.LocalPosition = at;
        return holder.AddComponent<T>();
    }

    static Mesh Hills()
    {
        // Vertices in each direction, one unit apart, so the mesh covers 0 to 39 in x and z.
        const int side = 40;
        var mesh = new Mesh("hills") { Vertices = new Vector3[side * side] };
        var corners = new List<int>();
        for (var z = 0; z < side; z++)
        {
            for (var x = 0; x < side; x++)
            {
                mesh.Vertices[z * side + x] = new Vector3(x, MathF.Sin(x * 0.5f) + 0.1f * z, z);
                // The last column and row have no neighbour to form a cell with.
                if (x == side - 1 || z == side - 1)
                    continue;
                var i = z * side + x;
                // Two triangles for each cell, with their corners in an order that makes both face
                // up. The test of the hit normal depends on it.
                corners.AddRange([i, i + side, i + 1, i + 1, i + side, i + side + 1]);
            }
        }
        mesh.Triangles = [.. corners];
        mesh.RecalculateBounds();
        return mesh;
    }

    [Fact]
    public void A_downward_ray_hits_the_highest_collider_on_its_layers()
    {
        var ground = Place<MeshCollider>(new Vector3(10, 5, 0), Layers.CalcHeight);
        ground.mesh = Hills();
        ground.Transform.LocalScale = new Vector3(2, 3, 2);
        Place<BoxCollider>(new Vector3(30, 50, 20), Layers.Background);

        Assert.True(PhysicsQueries.Ray(new Vector3(30, 1000, 20), Down, 2000, Layers.Mask(Layers.CalcHeight), out var hit));
        // The ray at (30, 20) meets the mesh at local x (30 - 10) / 2 = 10 and z 20 / 2 = 10. The
        // height there is sin(5) + 0.1 * 10, which is scaled by 3 and raised by 5.
        Assert.Equal(5 + 3 * (MathF.Sin(5) + 1), hit.Point.Y, 0.01f);
        Assert.Equal(1000 - hit.Point.Y, hit.Distance, 0.01f);
        Assert.True(hit.Normal.Y > 0);
        // A mask of -1 has every bit set, so the box above the hills counts too. Its centre is at
        // 50 and its top at 50.5.
        Assert.True(PhysicsQueries.Ray(new Vector3(30, 1000, 20), Down, 2000, -1, out hit));
        Assert.Equal(50.5f, hit.Point.Y, 0.001f);
        // The scaled hills end at x 10 + 39 * 2 = 88, so nothing is below x 200. The next ray
        // stops at a height of 900, far above both colliders.
        Assert.False(PhysicsQueries.Ray(new Vector3(200, 1000, 20), Down, 2000, -1, out _));
        Assert.False(PhysicsQueries.Ray(new Vector3(30, 1000, 20), Down, 100, -1, out _));
    }

    [Fact]
    public void A_vertical_ray_hits_the_same_point_as_a_slightly_tilted_one()
    {
        var ground = Place<MeshCollider>(new Vector3(10, 5, 0));
        ground.mesh = Hills();
        ground.Transform.LocalAngles = new Vector3(0, 30, 0);
        var random = new Random(1);
        for (var i = 0; i < 3000; i++)
        {
            // A third of the rays hit a vertex of the mesh, and a third hit an edge.
            var x = 1 + random.NextSingle() * 37;
            var z = 1 + random.NextSingle() * 37;
            // Whole numbers are grid lines in local space: with both rounded the ray meets a
            // vertex, with only z rounded an edge. The range of 1 to 38 keeps the rays off the
            // border.
            var above = ground.Transform.TransformPoint(new Vector3(i % 3 == 0 ? MathF.Floor(x) : x, 0, i % 3 < 2 ? MathF.Floor(z) : z)) with { Y = 1000 };
            Assert.True(PhysicsQueries.Ray(above, Down, 2000, -1, out var plumb));
            // Over about 1000 units this tilt moves the hit sideways by about 0.001, so the
            // heights must agree within the tolerance.
            Assert.True(PhysicsQueries.Ray(above, new Vector3(1e-6f, -1, 1e-6f), 2000, -1, out var tilted));
            Assert.Equal(tilted.Point.Y, plumb.Point.Y, 0.01f);
        }
    }

    [Fact]
    public void Sphere_casts_never_miss_a_collider_in_their_path()
    {
        var random = new Random(1);
        var boxes = Enumerable.Range(0, 60).Select(_ => Place<BoxCollider>(Somewhere())).ToArray();
        for (var i = 0; i < 3000; i++)
        {
            var from = Somewhere() * 2;
            var to = boxes[random.Next(boxes.Length)].Transform.Position;
            // Every fourth cast goes straight down from above the boxes.
            if (i % 4 == 0)
                from = to with { Y = 300 };
            // The radius alternates between 0 and 0.3, so the vertical casts, which have even
            // numbers, are plain rays. The cast aims at the centre of a box, so it must hit
            // something no farther away than that centre.
            Assert.True(PhysicsQueries.Sphere(from, i % 2 * 0.3f, to - from, 1000, -1, out var hit));
            Assert.InRange(hit.Distance, 0, Vector3.Distance(from, to));
        }

        Vector3 Somewhere() => new(random.Next(-100, 100), random.Next(-100, 100), random.Next(-100, 100));
    }

    /// <summary>
    /// The box's side is at 1, so at x 1.2 the edge is 0.2 off the path: 9 - sqrt(0.25 - 0.04) =
    /// 8.5417. At the corner both offsets count: 9 - sqrt(0.25 - 0.08) = 8.5877. At 1.6 the gap of
    /// 0.6 exceeds the radius of 0.5, and -1 stands for a miss.
    /// </summary>
    [Theory]
    [InlineData(0, 0, 8.5f)]      // hits the face at z 9, at a distance of 9 less the radius
    [InlineData(1.2f, 0, 8.5417f)]   // hits an edge
    [InlineData(1.6f, 0, -1)]     // misses the box
    [InlineData(1.2f, 1.2f, 8.5876f)] // hits a corner
    public void A_sphere_cast_hits_faces_edges_and_corners_of_a_box(float x, float y, float distance)
    {
        var box = Place<BoxCollider>(new Vector3(0, 0, 10));
        box.size = new Vector3(2);
        var found = PhysicsQueries.Sphere(new Vector3(x, y, 0), 0.5f, Vector3.UnitZ, 100, -1, out var hit);
        Assert.Equal(distance > 0, found);
        if (found)
            Assert.Equal(distance, hit.Distance, 0.001f);
    }

    [Fact]
    public void Colliders_move_with_their_parents()
    {
        var ship = new SceneObject("ship");
        var deck = new SceneObject("deck");
        var harbour = new SceneObject("harbour");
        deck.Transform.SetParent(ship.Transform);
        var crate = Place<BoxCollider>(Vector3.Zero);
        bool IsAt(float x) => PhysicsQueries.Ray(new Vector3(x, 100, 0), Down, 200, -1, out _);
        Assert.True(IsAt(0));
        crate.Transform.SetParent(deck.Transform);
        // The crate is two levels below the ship, so the collider must follow a change in any
        // ancestor.
        ship.Transform.Position = new Vector3(10, 0, 0);
        Assert.False(IsAt(0));
        Assert.True(IsAt(10));
        // The deck keeps its world position of 10 under the new parent, so moving the harbour by
        // 10 brings the crate to 20.
        deck.Transform.SetParent(harbour.Transform);
        harbour.Transform.Position = new Vector3(10, 0, 0);
        Assert.False(IsAt(10));
        Assert.True(IsAt(20));
        // Around x 20 the crate now reaches from 5 to 35, which covers x 10 again.
        crate.size = new Vector3(30);
        Assert.True(IsAt(10));
    }

    [Fact]
    public void A_trigger_fires_once_when_a_collider_enters_and_once_when_it_leaves()
    {
        var trigger = Place<BoxCollider>(Vector3.Zero);
        trigger.IsTrigger = true;
        trigger.size = new Vector3(4);
        var gate = trigger.Object.AddComponent<Threshold>();
        var probe = Place<SphereCollider>(new Vector3(10, 0, 0));
        probe.FiresTriggers = true;
        Frames(2);
        // The trigger's side is at x 2, so the probe's centre stays outside and its radius makes
        // the contact. Three frames of contact must give a single "+".
        probe.Transform.LocalPosition = new Vector3(2.4f, 0, 0);
        Frames(3);
        Assert.Equal("+", gate.Seen);
        // Destroying the probe counts as leaving, so a trigger does not wait for an object that is
        // gone.
        EngineObject.Destroy(probe.Object);
        Frames(2);
        Assert.Equal("+-", gate.Seen);
        // The trigger is still at the origin, in the ray's path, but ray queries pass through
        // triggers.
        Assert.False(PhysicsQueries.Ray(new Vector3(0, 10, 0), Down, 100, -1, out _));
    }
}

/// <summary>
/// Must be on the trigger's own object to receive its events. Seen keeps them in order, so a
/// repeated or missing event shows in the string.
/// </summary>
public sealed class Threshold : Component, ITriggerEvents
{
    public string Seen = "";
    public void OnTriggerEntered(Collider probe) => Seen += "+";
    public void OnTriggerLeft(Collider probe) => Seen += "-";
}
