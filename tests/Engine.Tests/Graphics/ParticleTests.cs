/*
 * Runs particle systems and a trail for a set time and checks what is alive afterwards. Frames and
 * Seconds, inherited from HeadlessGame, advance the time, at 60 frames a second unless a step is
 * given. Counts are worked out from rate, burst, duration and lifetime, with a margin where a
 * frame more or less matters.
 */
using System.Numerics;
using Engine;

namespace EngineTests;

public sealed class ParticleTests : HeadlessGame
{
    /// <summary>
    /// A single burst with no rate gives a known count of 5, and the system waits for Play. The
    /// particles die after 0.4 seconds, before the duration of 0.5 is over.
    /// </summary>
    static ParticleSystem Make(SceneObject on) => (ParticleSystem)on.AddComponent(new ParticleSystem
    {
        PlaysOnWake = false, Duration = 0.5f, Rate = 0, Burst = 5, StartLifetimeMultiplier = 0.4f, End = ParticleEnd.Deactivate,
    });

    [Fact]
    public void A_finished_particle_system_deactivates_its_object()
    {
        Scenes.Create("s");
        var system = Make(new SceneObject("Sparks"));
        Assert.False(system.IsPlaying);
        system.Play();
        Frames(2);
        Assert.Equal((true, 5), (system.IsPlaying, system.Count));
        system.Pause();
        // A second is longer than both lifetime and duration, so the count of 5 shows that time
        // stands still during the pause.
        Seconds(1);
        Assert.Equal((false, 5), (system.IsPlaying, system.Count));
        system.Play();
        // Playing time is now about 0.48 seconds: the particles are dead, but the system plays
        // until 0.5.
        Seconds(0.45f);
        Assert.Equal((true, 0), (system.IsPlaying, system.Count));
        Seconds(0.1f);
        Assert.False(system.IsPlaying);
        Assert.False(system.Object.Active);
    }

    [Fact]
    public void A_particle_light_fades_with_its_particle_and_ends_when_deactivated()
    {
        Scenes.Create("s");
        var flash = (ParticleSystem)new SceneObject("Flash").AddComponent(new ParticleSystem
        {
            LightRange = 5, Duration = 0.05f, Rate = 0, Burst = 1, StartColor = new Color(1, 0.5f, 0), EndColor = new Color(1, 1, 1, 0), FadeIn = 0, Hold = 0.5f,
        });
        // Hold keeps the start colour for the first half of the particle's life. At 0.75 seconds
        // the fade is half done, which puts alpha near 0.5.
        Seconds(0.4f);
        Assert.Equal(new Color(1, 0.5f, 0), flash.ColorOf(flash.Particles[0]));
        Seconds(0.35f);
        Assert.InRange(flash.ColorOf(flash.Particles[0]).A, 0.4f, 0.6f);
        Assert.Same(flash, Assert.Single(ParticleSystem.Shining));
        // Shining is static, so a system left in it would outlive its object's active time.
        flash.Object.SetActive(false);
        Assert.Empty(ParticleSystem.Shining);
    }

    [Fact]
    public void Particles_are_emitted_only_for_the_part_of_a_frame_after_the_delay()
    {
        Scenes.Create("s");
        var smoke = (ParticleSystem)new SceneObject("Smoke").AddComponent(new ParticleSystem { Delay = 0.5f, Rate = 100, StartLifetime = new(10, 10) });
        // Two frames of 0.3 seconds reach 0.6, of which 0.1 lies after the delay: 100 * 0.1 = 10
        // particles. Counting the whole second frame would give 30.
        Frames(2, 0.3f);
        Assert.InRange(smoke.Count, 9, 11);
        // Emission has ended after about 100 particles, and with a lifetime of 10 seconds none has
        // died yet.
        Seconds(2);
        Assert.InRange(smoke.Count, 99, 101);
    }

    [Fact]
    public void A_prewarmed_particle_system_starts_with_its_full_particle_count()
    {
        Scenes.Create("s");
        // 2 particles a second that live for 10 seconds settle at 20, which prewarming must reach
        // in the first frame.
        var mist = (ParticleSystem)new SceneObject("Mist").AddComponent(new ParticleSystem { Loops = true, Rate = 2, StartLifetime = new(10, 10), Prewarm = true });
        Frames(1);
        Assert.InRange(mist.Count, 18, 20);
        Seconds(25);
        Assert.InRange(mist.Count, 18, 21);
    }

    [Fact]
    public void Stopping_particles_keeps_live_ones_and_clearing_removes_them_in_children_too()
    {
        Scenes.Create("s");
        var top = Make(new SceneObject("Top"));
        var child = Make(new SceneObject("Child", top.Object));
        top.Duration = 10;
        child.Duration = 10;
        // Starts the child's system as well. The longer durations keep both from finishing and
        // deactivating their objects during the test.
        top.Play();
        Frames(2);
        top.StopEmitting();
        Assert.Equal(5, top.Count);
        Assert.Equal(5, child.Count);
        Assert.True(child.IsPlaying);
        Assert.False(child.IsEmitting);
        top.StopAndClear();
        Assert.Equal((0, 0, false), (top.Count, child.Count, child.IsPlaying));
        // Simulate ignores Speed. Play continues from the simulated time, at double speed.
        child.Speed = 2;
        child.StartSpeed = new Vector2(3);
        // 0.2 seconds at speed 3 moves the particle by 0.6. If Speed counted here, it would be
        // 1.2.
        child.Simulate(0.2f);
        Assert.Equal(0.6f, child.Particles[0].Position.Z, 0.11f);
        child.Play();
        // Seven frames at double speed add 0.23 seconds to the 0.2 simulated, which passes the
        // lifetime of 0.4. At normal speed the particles would still be alive at 0.32.
        Frames(7);
        Assert.Equal(0, child.Count);
    }

    [Fact]
    public void A_trail_drops_points_older_than_its_time()
    {
        Scenes.Create("s");
        var trail = new SceneObject("Trail").AddComponent<TrailRenderer>();
        trail.Time = 0.25f;
        for (var i = 0; i < 60; i++)
        {
            trail.Transform.LocalPosition = new(i, 0, 0);
            Frames(1);
        }
        // The trail gains a point in each frame, and 0.25 seconds hold 15 frames. The newest point
        // is last.
        Assert.InRange(trail.Points.Count, 14, 16);
        Assert.Equal(59, trail.Points[^1].Position.X);
        trail.Clear();
        Assert.Empty(trail.Points);
    }
}
