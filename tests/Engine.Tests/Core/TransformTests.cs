/*
 * Checks directions, angles and parent changes of Transform against values worked out by hand or
 * by a simple sum. Near allows for rounding where rotations are involved.
 */
using System.Numerics;
using Engine;

namespace EngineTests;

public sealed class TransformTests : HeadlessGame
{
    static void Near(Vector3 expected, Vector3 actual) =>
        Assert.True((expected - actual).Length() < 1e-3f, $"expected {expected}, not {actual}");

    [Fact]
    public void Angles_of_a_transform_set_its_direction_and_can_be_read_back()
    {
        var t = new SceneObject("t").Transform;
        t.LocalAngles = new Vector3(0, 90, 0);
        Near(Vector3.UnitX, t.Forward);
        t.LocalAngles = new Vector3(90, 0, 0);
        Near(-Vector3.UnitY, t.Forward);
        // Near compares the three numbers and not the rotation, so 350 must come back as 350 and
        // not as -10.
        foreach (var angles in new Vector3[] { new(10, 20, 30), new(350, 200, 5), new(0, 300, 90), new(80, 10, 350) })
        {
            t.LocalAngles = angles;
            Near(angles, t.LocalAngles);
        }
        t.Forward = new Vector3(1, 1, 1);
        Near(Vector3.Normalize(new Vector3(1, 1, 1)), t.Forward);
        Assert.True(t.Up.Y > 0);
    }

    [Fact]
    public void Changing_the_parent_keeps_the_world_or_the_local_placement()
    {
        var parent = new SceneObject("p").Transform;
        parent.LocalPosition = new Vector3(10, 0, 0);
        parent.LocalAngles = new Vector3(0, 90, 0);
        parent.LocalScale = new Vector3(2);
        var child = new SceneObject("c").Transform;
        child.LocalPosition = new Vector3(1, 2, 3);

        // By default the world placement is kept, so the parent's offset, turn and scale must be
        // taken out of the child's local values.
        child.SetParent(parent);
        Near(new Vector3(1, 2, 3), child.Position);
        Near(Vector3.One, child.WorldScale);
        child.SetParent(null);
        child.SetParent(parent, false);
        // Here the local values are kept: (1, 2, 3) doubled is (2, 4, 6), a turn of 90 degrees
        // makes it (6, 4, -2), and the parent's 10 gives (16, 4, -2).
        Near(new Vector3(10 + 2 * 3, 4, -2 * 1), child.Position);
        Near(new Vector3(0, 0, 1), parent.InversePoint(parent.TransformPoint(Vector3.UnitZ)));
        Assert.Throws<InvalidOperationException>(() => parent.SetParent(child));
    }

    [Fact]
    public void World_positions_stay_correct_after_many_changes_of_parents()
    {
        var random = new Random(1);
        var all = Enumerable.Range(0, 30).Select(i => new SceneObject($"{i}").Transform).ToArray();
        for (var turn = 0; turn < 5000; turn++)
        {
            var one = all[random.Next(all.Length)];
            if (random.Next(4) > 0)
                one.LocalPosition = new Vector3(random.Next(100), random.Next(100), random.Next(100));
            else if (random.Next(3) == 0)
                one.SetParent(null, false);
            else
            {
                var parent = all[random.Next(all.Length)];
                // Skips a parent that lies below the object, as SetParent throws on a circle.
                if (!parent.IsUnder(one))
                    one.SetParent(parent, false);
            }

            var seen = all[random.Next(all.Length)];
            var place = Vector3.Zero;
            // Nothing is turned or scaled, so the world position is the sum of the local ones up
            // to the root. The whole numbers are small enough for floats to add exactly, so no
            // tolerance is needed. Reading after each change would reveal an outdated position.
            for (var at = seen; at != null; at = at.Parent)
                place += at.LocalPosition;
            Assert.Equal(place, seen.Position);
        }
    }
}
