/*
 * Fires projectiles from a shooter at a target and follows them frame by frame, with positions
 * worked out by hand. Shoot builds the effect from a row without the data tables: it creates the
 * effect, gives it its data, then hands shooter and target to the controller and starts it, in
 * that order. Frames of a fixed length make the distance flown equal to speed times elapsed time.
 * The last two tests need no projectile and check the easing functions and path generators of
 * RemoteController.
 */
using System.Numerics;
using Engine;
using VYRClient;
using VYRShareLib;

namespace ClientTests;

public sealed class ProjectileTests : HeadlessGame
{
    readonly ModelController shooter, target;

    public ProjectileTests()
    {
        Scenes.Create("zone");
        shooter = Model("shooter", new(0, 2, 0));
        target = Model("target", new(10, 0, 0));
        target.SetModelSize(1, 0);
    }

    static ModelController Model(string name, Vector3 at)
    {
        var model = new SceneObject(name).AddComponent<ModelController>();
        model.Transform.Position = at;
        return model;
    }

    (RemoteEffect Effect, RemoteController Controller) Shoot(EffectRemoteData row)
    {
        row.EngineConvert();
        row.type = eEffectType.Remote;
        row.addEffect = [0];
        // Raises a lifetime below 5 seconds to 5, so that a flight is not cut short. Rain keeps
        // its own value, because its test checks exactly that lifetime.
        row.SetLifeTime(Math.Max(row.lifeTime, row.remoteType == eRemoteEffectType.Rain ? 0 : 5));
        // The value is dropped; only the access matters, so that the manager is there before an
        // effect is created without it.
        _ = EffectManager.Instance;
        var effect = (RemoteEffect)EffectObject.CreateEffect(row)!;
        effect.SetData(row, Vector3.Zero, Quaternion.Identity, 1, actor: null, default, 0);
        var controller = effect.GetRemoteControler()!;
        controller.SetData(shooter, target, damage: false, _normalEffect: false, 0);
        controller.Play();
        return (effect, controller);
    }

    static void Near(Vector3 expected, Vector3 actual) => Assert.True(Vector3.Distance(expected, actual) < 0.01f, $"{expected} expected, {actual} found");

    [Fact]
    public void Arrows_fly_horizontally_and_stop_at_the_surface_of_the_target()
    {
        target.SetModelSize(1, 2);
        var (effect, controller) = Shoot(new()
        {
            remoteType = eRemoteEffectType.Arrow, speed = 7, startDistance = 1,
            trackingDirection = true, startOffset = [0, 1, 0], endOffset = [0, 1, 0],
        });
        // The shooter's (0, 2, 0), raised by startOffset to 3 and moved forward by startDistance
        // to x = 1.
        Near(new(1, 3, 0), controller.Transform.Position);
        Near(Vector3.UnitX, controller.Transform.Forward);
        Frames(5, 0.1f);
        // Five frames of 0.1 s at speed 7 cover 3.5, from x = 1 to 4.5.
        Near(new(4.5f, 3, 0), controller.Transform.Position);
        Frames(5, 0.1f);
        Near(new(8, 3, 0), controller.Transform.Position);
        Assert.True(effect.isPlaying);
        // In free flight the arrow would now be at 1 + 1.3 × 7 = 10.1, beyond the target's centre,
        // so it must have ended before.
        Frames(3, 0.1f);
        Assert.Null(effect.GetRemoteControler());
        Assert.False(controller.Object.Active);
    }

    [Fact]
    public void An_arrow_with_startDirection_flies_in_an_arc()
    {
        // The straight line runs from x = 0 to 10 at height 2. Its middle is (5, 2), so the centre
        // is (5, -3), the radius √50 ≈ 7.07 and the top about 4.07 high.
        var (_, controller) = Shoot(new() { remoteType = eRemoteEffectType.Arrow, speed = 10, startDirection = [0, 5, 0] });
        Frames(5, 0.1f);
        // The top of the arc, whose centre is startDirection (5) below the straight line.
        Near(new(5, 2 - 5 + MathF.Sqrt(50), 0), controller.Transform.Position with { X = 5 });
        // X was overwritten in the comparison above and is checked here with a wider tolerance.
        Assert.True(MathF.Abs(controller.Transform.Position.X - 5) < 0.1f);
    }

    [Fact]
    public void Missiles_follow_a_moving_target()
    {
        var (effect, controller) = Shoot(new() { remoteType = eRemoteEffectType.Missile, speed = 100, remoteDelay = 9 });
        Assert.True(effect.isPlaying);
        Frames(1, 0.1f);
        target.Transform.Position = new(0, 2, 50);
        Frames(2, 0.1f);
        // The missile is 0.3 s × 100 = 30 along the straight line from its start to where the
        // target is now. The first frame, flown towards the old place, leaves no bend in the path.
        Near(new(0, 2, 30), controller.Transform.Position);
        Frames(6, 0.1f);
        Assert.Null(effect.GetRemoteControler());
    }

    [Fact]
    public void Rain_projectiles_appear_at_the_target_and_rays_at_the_shooter()
    {
        var (rain, controller) = Shoot(new() { remoteType = eRemoteEffectType.Rain, hitTime = 0.6f, lifeTime = 1 });
        Near(new(10, 2, 0), controller.Transform.Position);
        // After 0.9 s the hitTime of 0.6 has passed, but the lifetime of 1 has not. The projectile
        // must still exist, and be gone at 1.3 s.
        Frames(9, 0.1f);
        Assert.NotNull(rain.GetRemoteControler());
        Frames(4, 0.1f);
        Assert.Null(rain.GetRemoteControler());
        var (ray, still) = Shoot(new() { remoteType = eRemoteEffectType.Ray });
        // Ten seconds, twice the lifetime that Shoot gives a ray.
        Frames(100, 0.1f);
        Assert.False(ray.isPlaying);
        Near(new(0, 2, 0), still.Transform.Position);
    }

    [Fact]
    public void No_projectile_is_fired_at_a_destroyed_target()
    {
        EngineObject.Destroy(target.Object);
        // Destruction by Destroy is carried out during a frame. Afterwards the field still holds
        // the dead controller, and that is what Shoot passes on.
        Frames(1);
        var (effect, _) = Shoot(new()
        {
            remoteType = eRemoteEffectType.Arrow, speed = 1, linkEffects = [new() { linkEffectType = eLinkEffectType.Play, linkEffectID = 700 }],
        });
        Assert.True(effect.IsDelete);
        // The linked effect must not start either when the shot is refused.
        Assert.DoesNotContain(700, EffectManager.PlayingIds);
    }

    [Fact]
    public void Every_easing_function_has_the_correct_start_and_end_value()
    {
        foreach (var type in Enum.GetValues<EaseType>())
        {
            var ease = RemoteController.Ease(type)!;
            // The arguments of an easing are start, change, time and duration. The exponential
            // ones miss their ends by 2^-10 of the change, which is 1 for 1024, and by half of
            // that when they ease at both ends.
            var first = type switch { EaseType.EaseInExpo => 1, EaseType.EaseInOutExpo => 0.5f, _ => 0 };
            var last = type switch { EaseType.EaseOutExpo => 1023, EaseType.EaseInOutExpo => 1023.5f, _ => 1024 };
            // The third call has a time of 3 in a duration of 2 and must stay at the end value.
            Assert.Equal((type, 5 + first, 5 + last, 5 + last), (type, Round(ease(5, 1024, 0, 2)), Round(ease(5, 1024, 2, 2)), Round(ease(5, 1024, 3, 2))));
            // A duration of zero must not lead to a division that gives infinity or NaN.
            Assert.True(float.IsFinite(ease(5, 1, 0, 0)));
            if (type.ToString().StartsWith("EaseInOut", StringComparison.Ordinal))
                Assert.Equal(517, ease(5, 1024, 1, 2), 0.01f);
        }
        Assert.Null(RemoteController.Ease((EaseType)22));
        // Same compares references, so the functions must be shared objects and not be created
        // anew by each call. A float selects one too.
        Assert.Same(RemoteController.Ease(EaseType.EaseInQuint), RemoteController.Ease(10.7f));

        static float Round(float value) => MathF.Round(value, 2);
    }

    [Fact]
    public void Projectile_paths_are_computed_from_easings_and_control_points()
    {
        var linear = RemoteController.Ease(EaseType.Linear)!;
        Vector3[] nodes = [new(0, 0, 0), new(2, 2, 0), new(4, 0, 0)];
        string Points(IEnumerable<Vector3> points) => string.Join(" ", points.Select(point => FormattableString.Invariant($"{point.X:0.##},{point.Y:0.##}")));
        // The last argument counts the points between the ends: 2 makes four points in all.
        Assert.Equal("0,0 1,0 2,0 3,0", Points(RemoteController.NewEase(linear, Vector3.Zero, new(3, 0, 0), 2)));
        // The curve's middle is a quarter of each end plus half of the control point: (1 + 1, 1) =
        // (2, 1).
        Assert.Equal("0,0 2,1 4,0", Points(RemoteController.NewBezier(linear, nodes, 1)));
        Assert.Equal("0,0 2,2 4,0", Points(RemoteController.NewCatmullRom(nodes, 0, loop: false)));
        Assert.Equal("0,0 2,2 4,0 0,0", Points(RemoteController.NewCatmullRom(nodes, 0, loop: true)));
        Assert.Equal("2,2 4,0", Points(RemoteController.NewCatmullRomSkipPrevious(nodes, 0)));
        // At the ends the missing neighbour is replaced by the end node itself. The first middle
        // point has x = (9 × 2 - 4) / 16 = 0.875 and y = (9 × 2) / 16 = 1.125.
        Assert.Equal("0,0 0.88,1.13 2,2 3.13,1.13 4,0", Points(RemoteController.NewCatmullRom(nodes, 1, loop: false)));
        Assert.Equal([0f, 1, 2, 3], RemoteController.NewCounter(0, 3, 1));
        Assert.Empty(RemoteController.NewCounter(3, 0, 1));
        Assert.Empty(RemoteController.NewTimer(0));
        var times = new List<float>();
        // The timer is read lazily, and the frames in the loop are what moves it on. It gives one
        // last value at or beyond its duration, here 1.2 for 1.
        foreach (var time in RemoteController.NewTimer(1))
        {
            times.Add(MathF.Round(time, 3));
            Frames(1, 0.3f);
        }
        Assert.Equal([0, 0.3f, 0.6f, 0.9f, 1.2f], times);
    }
}
