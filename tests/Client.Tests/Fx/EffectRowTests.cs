/*
 * Plays effects from the effect tables and checks what they leave on screen, in the ears and on
 * the model: materials, sounds, music, trails and camera shakes. Most tests enter a zone, start an
 * effect directly or through an event such as an attack or a level-up, advance the time, and
 * compare the state with one saved before. EffectManager returns a key for each started effect,
 * which later serves to stop it or to ask whether it still plays. Sounds are found through Heard,
 * which searches the sources that are playing.
 */
using System.Numerics;
using Engine;
using VYRClient;
using VYRShareLib;

namespace ClientTests;

public sealed class EffectRowTests : ZoneGame
{
    const int Flash = 49, Glow = 59000, Tremble = 52;

    [Fact]
    public void Every_effect_in_the_tables_plays_and_ends()
    {
        Enter();
        // UI effects need a widget as their parent; the other rows are attached to the hero's
        // model.
        var widget = UI.GetUIPanel(UIManager.eUIPanelType.Widget)!.GetInChildren<Widget>()!;
        // Effects that were running before the test, such as those of the zone, are excluded from
        // the last check.
        var before = EffectManager.PlayingIds.ToList();
        var keys = new List<uint>();
        foreach (var row in DataManager.Instance.loaderEffect!.GetEffectDataDict()!.Values.Where(row => row is not EffectSoundData { mixerType: eSoundMixerType.BGM }))
            keys.Add(row.type == eEffectType.UI ? EffectManager.PlayUIEffect(row.id, widget) : EffectManager.PlayEffect(row.id, Me.Model!.Object));
        // A key of 0 means that the effect was not started.
        Assert.DoesNotContain(0u, keys);
        // 60 frames of 0.1 seconds make 6 seconds, so an effect with a lifetime of up to 5 seconds
        // must have ended without help.
        Frames(60, 0.1f);
        // Longer effects are stopped by hand. For an effect that is already gone the comparison
        // with null is false, so it is skipped. The 4 seconds that follow leave time to fade out.
        foreach (var key in keys.Where(key => EffectObject.GetEffect(key)?.Data!.lifeTime > 5))
            EffectManager.StopEffect(key);
        Frames(40, 0.1f);
        Assert.DoesNotContain(keys, EffectObject.IsEffect);
        // Of the effects that still play, only the village's music began during the test.
        Assert.All(EffectManager.PlayingIds.Except(before), id => Assert.Equal(SoundEffect.BGMSoundEffect!.Data!.id, id));
    }

    [Fact]
    public void Weapon_oil_shows_its_effect_after_an_attack()
    {
        const int wolfsbane = 1141, glow = 12141;
        Enter();
        // The oil has to be equipped first, since PlayBulletEffect takes no argument and shows
        // what the character has equipped.
        Me.EquipDmgBullet(wolfsbane);
        Me.PlayBulletEffect();
        Assert.Contains(glow, EffectManager.PlayingIds);
    }

    [Fact]
    public void The_weapon_glow_of_a_status_effect_ends_with_it_even_after_a_weapon_change()
    {
        const int rage = 10811, seconds = 3, axe = 2111300, other = 2111200;
        Enter(new Hero { Level = 30 });
        Stage.Wear(axe);
        Seconds(1);
        var old = Weapons();
        // The glow is an additional material on the weapon, so the count tells whether it is on:
        // plain + 1 during the effect, plain afterwards.
        var plain = old[0].Materials.Length;
        Stage.Effect(rage, seconds);
        Until(() => old[0].Materials.Length == plain + 1, 2);
        Seconds(seconds + 1);
        Assert.All(old, weapon => Assert.Equal(plain, weapon.Materials.Length));

        Stage.Effect(rage, seconds);
        Until(() => old[0].Materials.Length == plain + 1, 2);
        // The weapon changes while the glow is on it. The effect then runs out while the axe is
        // not worn, and the axe must come back without a leftover material.
        Stage.Wear(other);
        Seconds(seconds + 2);
        Stage.Wear(axe);
        Seconds(1);
        // Fetches the renderers anew, because the array in `old` dates from before the changes of
        // weapon.
        Assert.All(Weapons(), weapon => Assert.Equal(plain, weapon.Materials.Length));

        Renderer[] Weapons()
        {
            Renderer[]? found = null;
            Me.Model!.BackupWaeaponMat(ref found);
            return found!;
        }
    }

    [Fact]
    public void The_sound_of_an_arrow_moves_with_the_arrow()
    {
        const int arrow = 2101, sound = 22101;
        Enter();
        var controller = EffectManager.GetRemoteEffect(arrow, Me.Transform.Position, Quaternion.Identity)!;
        // The distance of more than 8 metres keeps the arrow in flight while its sound is
        // measured.
        var target = Zone.ZCCList.First(other => other != Me && other.Model != null && Vector3.Distance(other.Transform.Position, Me.Transform.Position) > 8);
        controller.SetData(Me.Model!, target.Model!, damage: false, _normalEffect: false, 0);
        controller.Play();
        Until(() => Heard(sound) != null);
        var from = Heard(sound)!.Transform.Position;
        Frames(2, 0.1f);
        // The two frames last 0.2 seconds, so 3 to 6 metres correspond to a speed of 15 to 30
        // metres per second. A sound left at the bow would give 0.
        Assert.InRange(Vector3.Distance(from, Heard(sound)!.Transform.Position), 3, 6);
    }

    [Fact]
    public void The_sound_of_a_slowed_attack_is_delayed_as_much_as_the_attack()
    {
        const int tailSweep = 3509, sound = 22016;
        Enter();
        // The speed has to be set before the effect starts. At 0.8 a delay of, say, 1.6 seconds
        // becomes 1.6 / 0.8 = 2 seconds.
        Me.Model!.mAnimator.SetAttackAniSpeed(0.8f);
        EffectManager.PlayEffect(tailSweep, Me.Model!.Object);
        // Still silent after 1.9 seconds, but audible after 2.4: the delayed start must fall in
        // between.
        Frames(19, 0.1f);
        Assert.Null(Heard(sound));
        Frames(5, 0.1f);
        Assert.NotNull(Heard(sound));
    }

    [Fact]
    public void The_sound_of_a_new_level_is_soft_from_afar_and_follows_the_own_character()
    {
        const int fanfare = 22052;
        Enter();
        var stranger = Stage.Bot("Stranger", east: 40).Player.Actor;
        // The other player appears on the client some time after joining, and the model may come
        // later still.
        Until(() => Zone.FindCharacterByZid(stranger.Id) is { } seen && seen.Model != null);
        Zone.FindCharacterByZid(stranger.Id)!.LevelUp(10, 11, updateEvent: false);
        Until(() => Heard(fanfare) != null);
        Assert.InRange(Heard(fanfare)!.Gain, 0.001f, 0.05f);
        // Heard returns the first source with this id, so the stranger's sound must be over before
        // the hero's is measured.
        Until(() => Heard(fanfare) == null);

        Me.LevelUp(10, 11, updateEvent: false);
        Until(() => Heard(fanfare) != null);
        var gain = Heard(fanfare)!.Gain;
        Assert.InRange(gain, 0.3f, 1);
        // Moves the hero 10 metres. The gain must stay exactly equal, which a sound left at the
        // old place would not achieve.
        Me.Transform.Position += Vector3.UnitX * 10;
        Frames(2);
        Assert.Equal(gain, Heard(fanfare)!.Gain);
    }

    [Theory]
    [InlineData(51011, 22211)] // status effect: petrified
    [InlineData(7961, 22012)] // status effect: a boss's rage
    public void A_status_effect_is_heard_when_it_begins(int statusEffect, int sound)
    {
        Enter();
        Stage.Effect(statusEffect);
        Until(() => Heard(sound) != null);
    }

    [Fact]
    public void Effects_use_only_bones_that_exist_in_character_models()
    {
        Enter();
        // Collects the single bone of prefab effects and both ends of flying ones; other types
        // contribute nothing. A null or empty name means no bone and is ignored below.
        var bones = DataManager.Instance.loaderEffect!.GetEffectDataDict()!.Values
            .SelectMany(row => row switch { EffectPrefabData shown => [shown.bone], EffectRemoteData flying => [flying.startBone, flying.endBone], _ => (string?[])[] });
        Assert.DoesNotContain(bones, bone => !string.IsNullOrEmpty(bone) && Me.Model!.FindBone(bone) == null);
    }

    [Fact]
    public void Hit_flashes_allocate_nothing_and_restore_the_material()
    {
        const int flash = 49;
        Enter();
        Me.Model!.BackupMat(out var renderers);
        var body = renderers![0];
        var own = renderers[0].Materials;
        // Returns the bytes that starting and stopping one flash allocates on this thread. The
        // assertion and the frames come after the second reading, so their own allocations do not
        // count.
        long Flash()
        {
            var before = GC.GetAllocatedBytesForCurrentThread();
            var key = EffectManager.PlayEffect(flash, Me.Model!.Object);
            var isLaidOn = body.Materials.Length > own.Length;
            EffectManager.StopEffect(key);
            var bytes = GC.GetAllocatedBytesForCurrentThread() - before;
            Assert.True(isLaidOn);
            Frames(2);
            return bytes;
        }

        // Starts six flashes 0.1 seconds apart without stopping them, so they may overlap. The
        // renderer must still end up with its own materials.
        for (var i = 0; i < 6; i++)
        {
            EffectManager.PlayEffect(flash, Me.Model!.Object);
            Frames(1, 0.1f);
        }
        Frames(5, 0.1f);
        Assert.Equal(own, body.Materials);
        // Pooled effects allocate a copy of the material at their first use, so only the last flashes must allocate nothing.
        Assert.Equal(0, Enumerable.Range(0, 30).Select(_ => Flash()).ToList().TakeLast(5).Sum());
        Assert.Equal(own, body.Materials);
    }

    [Fact]
    public void A_looping_material_effect_adds_one_material_and_removes_it_when_deleted()
    {
        Enter();
        Me.Model!.BackupMat(out var renderers);
        var body = renderers![0];
        var own = renderers[0].Materials;
        // Builds the row in memory instead of taking it from the tables, so each case can vary one
        // property: lifetime, recovery, target or path.
        uint Play(float lifeTime, bool recover, SceneObject target, string? path = "effects/look/hit")
        {
            var row = new EffectMaterialData { type = eEffectType.Material, dataPath = path, loop = true, lifeTime = lifeTime, recover = recover };
            return EffectManager.PlayEffect(row, default, Quaternion.Identity, target);
        }

        var looping = Play(0.2f, recover: true, Me.Model.Object);
        // One second is five times the lifetime of 0.2. The loop keeps the effect alive, but each
        // round must reuse its material rather than add another.
        Frames(10, 0.1f);
        Assert.Equal(own.Length + 1, body.Materials.Length);
        EffectManager.DeleteEffect2(looping);
        // A row without a material path can be played and deleted too, and must leave the renderer
        // as it was.
        EffectManager.DeleteEffect2(Play(0.2f, recover: true, Me.Model.Object, path: null));
        // A lifetime of 0 and a target without a renderer are both refused: the effect does not
        // count as playing.
        Assert.False(EffectManager.IsEffectPlay(Play(0, recover: true, Me.Model.Object)));
        Assert.False(EffectManager.IsEffectPlay(Play(0.2f, recover: true, new SceneObject())));
        Frames(5, 0.1f);
        Assert.Equal(own, body.Materials);

        // Without recovery the looping effect must also hold exactly one additional material after
        // several rounds.
        Play(0.2f, recover: false, Me.Model.Object);
        Frames(10, 0.1f);
        Assert.Equal(own.Length + 1, body.Materials.Length);
    }

    [Fact]
    public void Battle_music_plays_during_a_fight_and_zone_music_returns_afterwards()
    {
        const int battle = 70303, knight = 1008;
        // Returns 0 while no music plays, so a pause between two songs differs from both of them.
        static int Song() => SoundEffect.BGMSoundEffect?.Data!.id ?? 0;
        Enter(new Hero { ZoneId = Meadow, At = new(120, 200), Level = 30 });
        Stage.EmptyZone();
        Until(() => Song() != 0);
        var field = Song();
        var foe = Stage.Spawn(knight);
        Until(() => Zone.FindCharacterByZid(foe.Id) != null);
        Seconds(3);
        Click("btn_attack");
        Until(() => Song() == battle);
        // The music of the field stays among the playing effects during the battle.
        Assert.Contains(field, EffectManager.PlayingIds);
        // Removing the foe ends the fight. The music may take a while to return, hence the long
        // limit, and silence does not count as a return.
        Stage.EmptyZone();
        Until(() => Song() != battle && Song() != 0, 60);
    }

    [Fact]
    public void Hit_sparks_have_the_colour_of_the_attacker()
    {
        const int boar = 1002, ofFoes = 12061, ofWarriors = 12062;
        Enter(new Hero { ZoneId = Meadow, At = new(120, 200), Level = 3 });
        // Clears the zone so that the sparks can come just from the hero and the one boar.
        Stage.EmptyZone();
        var foe = Stage.Spawn(boar);
        Until(() => Zone.FindCharacterByZid(foe.Id) != null);
        Click("btn_attack");
        // Finds whom the sparks of this id are on, or null while there are none.
        SceneObject? StruckBy(int sparks) => EffectObject.GetEffectList().Find(effect => effect.Data?.id == sparks)?.Target;
        Until(() => StruckBy(ofWarriors) != null);
        // The hero's hits show the warriors' sparks on the foe, and the foe's hits show the others
        // on the hero: the colour follows the attacker, the place follows the victim.
        Assert.Equal(Zone.FindCharacterByZid(foe.Id)!.Model!.Object, StruckBy(ofWarriors));
        Until(() => StruckBy(ofFoes) != null);
        Assert.Equal(Me.Model!.Object, StruckBy(ofFoes));
    }

    [Fact]
    public void Stereo_sound_follows_the_camera_not_the_direction_of_the_hero()
    {
        Enter();
        var source = new SceneObject("source").AddComponent<AudioSource>();
        source.SpatialBlend = 1;
        // Puts the source 10 metres to the right as the camera sees it, so a pan near 1 is correct
        // for as long as the camera keeps its direction.
        source.Transform.Position = Me.Transform.Position + Camera.Main!.Transform.Right * 10;
        // If the pan followed the hero, turning by 180 degrees would move the sound to the
        // opposite ear.
        foreach (float angle in new[] { 0, 90, 180 })
        {
            Me.Transform.Rotation = Quaternion.CreateFromAxisAngle(Vector3.UnitY, float.DegreesToRadians(angle));
            Frames(1);
            Assert.InRange(source.Pan, 0.9f, 1);
        }
    }

    [Fact]
    public void Effects_on_another_player_do_not_shake_the_camera()
    {
        Enter();
        var stranger = Stage.Bot("Stranger").Player.Actor;
        Until(() => Zone.FindCharacterByZid(stranger.Id) is { } seen && seen.Model != null);
        // PlayEffect may be called for a stranger, but the shake must not be playing afterwards.
        // On the hero's own model the same effect does move the camera, as a later test shows.
        Assert.False(EffectManager.IsEffectPlay(EffectManager.PlayEffect(Tremble, Zone.FindCharacterByZid(stranger.Id)!.Model!.Object)));
    }

    [Fact]
    public void A_weapon_trail_disappears_after_the_attack()
    {
        const int blade = 13001;
        Enter();
        // A trail component alone does not count; its renderer must be enabled and its mesh must
        // contain triangles.
        static bool HasRibbon() =>
            Scenes.FindAll<WeaponTrailRenderer>().Exists(trail => trail.GetComponent<MeshRenderer>() is { Enabled: true, Mesh.Triangles.Length: > 0 });
        // Walking keeps the hand moving, which gives the trail a distance to span.
        Stage.HeadFor(Me.Transform.Position.X, Me.Transform.Position.Z - 6);
        EffectManager.PlayEffect(blade, Me.Model!.Object);
        Until(HasRibbon, 1);
        Seconds(1.5f);
        Assert.False(HasRibbon());
    }

    [Fact]
    public void A_weapon_trail_reaches_from_the_hand_to_the_tip_of_the_weapon()
    {
        const int blade = 13001;
        Enter();
        var hand = Me.Model!.FindBone("Weapon_Bone_R")!;
        var axe = new SceneObject("axe").AddComponent<MeshRenderer>();
        axe.Transform.SetParent(hand, false);
        // The axe reaches from 0.3 behind the hand to 0.5 in front of it. The trail must cover
        // about 0 to 0.5, so the part behind the hand is left out.
        axe.Mesh = new Mesh("axe") { Bounds = Bounds.FromMinMax(new(0, 0, -0.3f), new(0, 0, 0.5f)) };
        EffectManager.PlayEffect(blade, Me.Model!.Object);
        static IEnumerable<Mesh?> Trails() => Scenes.FindAll<WeaponTrailRenderer>().Select(trail => trail.GetComponent<MeshRenderer>()!.Mesh);
        static List<Vector3> Vertices() => [.. Trails().SelectMany(mesh => mesh != null ? mesh.Vertices : [])];
        Until(() => Vertices().Count > 0, 1);
        Frames(1);
        // Projects each vertex on the hand's forward direction, which gives its signed distance
        // from the hand along the weapon.
        var metresFromHand = Vertices().ConvertAll(vertex => Vector3.Dot(vertex - hand.Position, hand.Forward));
        Assert.InRange(metresFromHand.Max(), 0.4f, 0.6f);
        Assert.InRange(metresFromHand.Min(), -0.05f, 0.1f);
    }

    [Fact]
    public void A_hit_flash_does_not_change_a_glow_and_a_camera_shake_restores_its_position()
    {
        Enter();
        var model = Me.Model!;
        model.BackupMat(out var renderers);
        var body = renderers![0];
        var own = renderers[0].Materials;
        var camera = EffectManager.CameraObj!.Transform;
        var place = camera.LocalPosition;
        var glow = EffectManager.PlayEffect(Glow, model.Object);
        Frames(5, 0.1f);
        // The glow was added last, so it is the last material here. The flash joins it below, and
        // once that has ended the last place belongs to the glow again.
        var tint = body.Materials[^1].Properties.GetColor("_TintColor");
        EffectManager.PlayEffect(Flash, model.Object);
        EffectManager.PlayEffect(Tremble, model.Object);
        Frames(2);
        // Both effects lie on the body at once, each with a material of its own.
        Assert.Equal(own.Length + 2, body.Materials.Length);
        Assert.True(Vector3.Distance(place, camera.LocalPosition) > 0.001f);
        Frames(5, 0.1f);
        Assert.Equal(tint, body.Materials[^1].Properties.GetColor("_TintColor"));
        // Requires exact equality, so the shake must put the saved position back rather than end
        // close to it.
        Assert.Equal(place, camera.LocalPosition);
        EffectManager.DeleteEffect2(glow);
        Assert.Equal(own, body.Materials);
    }

    /// <summary>
    /// Matches by the effect id of the SoundController and skips sources without one. Gives null if
    /// no such sound is playing, which tests use to wait for its start or its end.
    /// </summary>
    static AudioSource? Heard(int row) =>
        AudioSource.Playing.FirstOrDefault(source => source.Object.GetComponent<SoundController>() is { } sound && sound.GetSoundEffectId() == row);
}
