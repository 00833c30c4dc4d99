/*
 * Plays particle effects that are built from a small written template and checks their placement,
 * tracking and end. The constructor installs a data table with one row per behaviour, and the
 * tests start rows by id through EffectManager. Play returns both the key, with which the manager
 * is asked about the effect, and the controller, whose transform shows where it really is. The
 * data tables are global, so they are installed before each test and removed in Dispose.
 */
using System.Numerics;
using Engine;
using VYRClient;
using VYRShareLib;

namespace ClientTests;

public sealed class PrefabEffectTests : UIGame
{
    const int Placed = 1, Followed = 2, Attached = 3, Missing = 4, Fading = 5;

    readonly SceneObject _target, _hand;

    public PrefabEffectTests()
    {
        // The root is turned by 90 degrees about Y on purpose, so that a test can see whether this
        // turn survives in the played effect. Each particle lives for one to two seconds.
        Written.Put("Test/Spark", """<obj name="Spark" angles="0 90 0"><comp class="ParticleSystem" Loops="1" Rate="20" StartLifetime="1 2"/></obj>""");
        _target = new SceneObject("target");
        _hand = new SceneObject("hand", _target);
        _hand.Transform.LocalPosition = new Vector3(0, 1, 0);
        DataManager.Reinstall();
        EffectPrefabData[] rows =
        [
            new() { id = Placed, forceStop = true, offsetWorld = [0, 2, 0], scale = [2, 2, 2] },
            new() { id = Followed, forceStop = true, bone = "hand", trackingPosition = true },
            new() { id = Attached, forceStop = true, trackingPosition = true, trackingRotation = true, offsetLocal = [0, 0, 1], bone = "no such bone" },
            new() { id = Missing, dataPath = "0" },
            new() { id = Fading },
        ];
        foreach (var row in rows)
        {
            row.type = eEffectType.Prefab;
            // Fills in only rows without a path, so Missing keeps its "0" and finds no template.
            row.dataPath ??= "Test/Spark";
            row.speed = 1;
            row.SetLifeTime(3);
            row.EngineConvert();
        }
        DataManager.Instance.AddLoader(new LoaderEffect { _effectDataDict = rows.ToDictionary(row => row.id, EffectData (row) => row) }, 0);
        DataManager.Instance.InitLoaderInstance();
    }

    public override void Dispose()
    {
        base.Dispose();
        DataManager.Uninstall();
    }

    static void Near(Vector3 expected, Vector3 actual) => Assert.True(Vector3.Distance(expected, actual) < 0.01f, $"{expected} expected, {actual} found");

    (uint Key, PrefabController Controller) Play(int id, bool onTarget)
    {
        var key = onTarget ? EffectManager.PlayEffect(id, _target) : EffectManager.PlayEffect(id, new Vector3(5, 0, 0));
        // Needs a row whose template exists: the casts and the null assertion fail otherwise.
        // Missing is therefore started directly in its test.
        var controller = ((PrefabEffect)EffectObject.GetEffect(key)!).controller!;
        Until(() => controller.IsPlay);
        return (key, controller);
    }

    [Fact]
    public void A_prefab_effect_is_shown_at_its_position_for_its_lifetime()
    {
        var (key, controller) = Play(Placed, onTarget: false);
        // The start (5, 0, 0) plus offsetWorld (0, 2, 0).
        Near(new(5, 2, 0), controller.Transform.Position);
        Near(new(2, 2, 2), controller.GetParticleSystem!.Transform.WorldScale);
        // The template's own turn would make it face along X. Facing Z shows that the effect's
        // rotation replaces it.
        Near(Vector3.UnitZ, controller.GetParticleSystem.Transform.Forward);
        // Just beyond the lifetime of 3 seconds that the constructor gives each row.
        Seconds(3.1f);
        Assert.False(EffectManager.IsEffectPlay(key));
        Assert.False(controller.Object.Active);
        Assert.False(EffectManager.IsEffectPlay(EffectManager.PlayEffect(Missing)));
    }

    [Fact]
    public void A_prefab_effect_follows_a_bone_or_its_target()
    {
        var (_, followed) = Play(Followed, onTarget: true);
        var (attached, hangs) = Play(Attached, onTarget: true);
        _target.Transform.Position = new Vector3(0, 0, 10);
        _target.Transform.Rotation = Angles.ToRotation(0, 90, 0);
        Frames(1);
        // The hand is 1 above the target, on the axis of the turn, so only the move by 10 changes
        // its position.
        Near(new(0, 1, 10), followed.Transform.Position);
        // The unknown bone falls back to the target itself. The turn of 90 degrees takes
        // offsetLocal (0, 0, 1) to (1, 0, 0), and adding the target's (0, 0, 10) gives (1, 0, 10).
        Near(new(1, 0, 10), hangs.Transform.Position);
        EffectManager.RemoveGameObjectEffectAll(_target);
        Assert.False(EffectManager.IsEffectPlay(attached));
    }

    [Fact]
    public void A_stopped_particle_effect_ends_only_after_its_particles()
    {
        var (key, controller) = Play(Fading, onTarget: false);
        Seconds(0.5f);
        EffectManager.StopEffect(key);
        // Particles born just before the stop live at least one second, so some are still in the
        // air half a second later.
        Seconds(0.5f);
        Assert.True(controller.IsPlay);
        // The effect still exists while its particles fade, so a second stop finds it and returns
        // its id again.
        Assert.Equal(Fading, EffectManager.StopEffect(key));
        // The longest-lived particle is gone two seconds after the first stop; this check comes
        // 2.5 seconds after it.
        Seconds(2);
        Assert.False(EffectManager.IsEffectPlay(key));
    }
}
