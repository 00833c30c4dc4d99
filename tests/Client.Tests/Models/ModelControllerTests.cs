/*
 * Drives a pooled character model through its public calls and checks what a player would see:
 * which bone holds a weapon, which clip plays, how hair, skin and hit reactions look. Tests issue
 * requests on a model from Take, let game time pass with Frames or Seconds, then read bones,
 * materials or animator. Several loads finish only after some frames, so the waits are part of the
 * checks, and a missing wait is sometimes deliberate. Tests on pooling also use ResourceManager,
 * which hands the same instance out again after DeleteModel.
 */
using System.Numerics;
using Engine;
using VYRClient;
using VYRShareLib;

namespace ClientTests;

public sealed class ModelControllerTests : ModelGame
{
    const int Helmeted = 11;
    const string Sword = "models/weapon_sword", Spear = "models/weapon_spear", RightHand = "Weapon_Bone_R";

    /// <summary>A path whose load fails after a frame, without requesting a bundle.</summary>
    const string NoClip = "nowhere/";

    /// <summary>
    /// Lists the names of the direct children of a cached bone. An empty list means that the bone
    /// holds nothing; a bone that is not cached throws.
    /// </summary>
    static List<string> Held(ModelController model, eCacheBoneType bone) => [.. model.GetCacheBone(bone)!.Children.Select(item => item.Name)];

    [Fact]
    public void A_weapon_model_that_loads_late_does_not_replace_a_newer_one()
    {
        // Fetching the sword and pushing it back leaves an instance in the pool, so the sword is
        // ready sooner than the spear that was requested before it.
        var model = Take(Warrior);
        ResourceManager.PushGameobject(ResourceManager.GetGameObject(Sword));
        model.EquipWeapon(Spear, RightHand, 0);
        model.EquipWeapon(Sword, RightHand, 0);
        model.EquipWeapon("models/weapon_cane", "Weapon_Bone_L", 0);
        // Unequips while the cane may still be loading. The left socket must stay empty even when
        // that load completes afterwards.
        model.UnEquipItemBone(eCacheBoneType.Weapon_L);
        Seconds(1);
        Assert.EndsWith("weapon_sword", Assert.Single(Held(model, eCacheBoneType.SocketWR)));
        Assert.Empty(Held(model, eCacheBoneType.SocketWL));

        // Outside battle the sword hangs at SocketWR; drawing it must move the same single weapon
        // to Weapon_R.
        Assert.True(model.SetBattleAniState(battle: true, weaponAni: true, forceset: false, skipAni: false));
        Seconds(1);
        Assert.Single(Held(model, eCacheBoneType.Weapon_R));
        Assert.Equal("battle", Clip(model));
    }

    [Fact]
    public void A_weapon_moves_between_hand_and_back_during_the_draw_animation()
    {
        var model = Take(Warrior);
        model.EquipWeapon(Sword, RightHand, 0);
        Seconds(0.5f);
        model.SetBattleAniState(battle: true, weaponAni: true, forceset: false, skipAni: false);
        // The attack cuts into the draw that has just begun. The weapon must be in the hand two
        // frames later, not left on the back because the draw was interrupted.
        model.PlayAniTrigger(eAniTrigger.Attack1);
        Frames(2);
        Assert.Single(Held(model, eCacheBoneType.Weapon_R));
        Seconds(2);

        model.SetBattleAniState(battle: false, weaponAni: true, forceset: false, skipAni: false);
        // The weapon changes bones partway through the sheathing: it is still in the hand after
        // 0.3 s and on the back after 0.5 s.
        Seconds(0.3f);
        Assert.Single(Held(model, eCacheBoneType.Weapon_R));
        Seconds(0.2f);
        Assert.Single(Held(model, eCacheBoneType.SocketWR));
    }

    [Theory]
    [InlineData(eEquipHand.Right, eEquipSlot.WeaponTwo)]
    [InlineData(eEquipHand.Right, eEquipSlot.WeaponMain)]
    [InlineData(eEquipHand.Left, eEquipSlot.WeaponSub)]
    public void A_costume_s_own_weapon_grows_when_it_is_drawn_and_shrinks_on_the_back(eEquipHand hand, eEquipSlot slot)
    {
        const int starwalker = 1509, starryEnchant = 7, stars = 12234;
        // The slot only selects the table row. The hand alone decides the bones, so both
        // right-hand cases check the same pair.
        var (back, fist) = hand == eEquipHand.Right ? (eCacheBoneType.SocketWR, eCacheBoneType.Weapon_R) : (eCacheBoneType.SocketWL, eCacheBoneType.Weapon_L);
        var model = Take(Warrior);
        model.EquipCostumeWeapon(Tables.GetCostumeWeaponData(starwalker, starryEnchant, hand, slot), hand);
        Seconds(1);
        Assert.Equal(0.6f, ScaleAt(back), 0.01f);
        model.SetBattleAniState(battle: true, weaponAni: true, forceset: false, skipAni: false);
        Seconds(1);
        Assert.Equal(1, ScaleAt(fist), 0.01f);
        model.SetBattleAniState(battle: false, weaponAni: true, forceset: false, skipAni: false);
        Seconds(1.5f);
        Assert.Equal(0.6f, ScaleAt(back), 0.01f);
        // One star effect must exist after a full draw and sheathing, so changing bones may
        // neither lose nor duplicate it.
        Assert.Single(EffectObject.GetEffectList(), effect => effect.Data?.id == stars);
        // Keeps the weapon's transform now, because WeaponAt finds it through the model's bone and
        // the model is about to be deleted.
        var weapon = WeaponAt(back);
        model.DeleteModel();
        Frames(2);
        Assert.DoesNotContain(EffectObject.GetEffectList(), effect => effect.Data?.id == stars);
        // The weapon returns to the pool without its star effect.
        Assert.Single(weapon.Children);

        // Also asserts that the bone holds exactly one weapon, so a leftover or a missing one
        // fails every scale check.
        Transform WeaponAt(eCacheBoneType bone) => Assert.Single(model.GetCacheBone(bone)!.Children);
        float ScaleAt(eCacheBoneType bone) => WeaponAt(bone).Find("Weapon")!.LocalScale.X;
    }

    [Fact]
    public void Hair_and_face_switch_their_level_of_detail_together()
    {
        var model = Take(Warrior);
        // The hair argument is type * 32 + colour: 32 + 1 is type 1 in colour 1, and 3 * 32 + 2 is
        // type 3 in colour 2.
        model.EquipHairModel(32 + 1, 1, showHelmet: false, isAwaken: false);
        Seconds(1);
        var hair = model.Object.GetInChildren<HairModelBase>()!.Object.GetInChildren<LodGroup>()!;
        var face = model.Object.GetComponent<LodGroup>()!;
        // Equal thresholds alone would not prove a common switch if the two groups measured
        // different sizes or centers, so these are compared as well.
        Assert.Equal((face.Size, face.Center), (hair.Size, hair.Center));
        Assert.Equal(face.Levels.Select(static level => level.ScreenHeight), hair.Levels.Select(static level => level.ScreenHeight));
    }

    [Fact]
    public void The_last_requested_hair_model_is_shown_in_its_colour()
    {
        var model = Take(Warrior);
        var first = Tables.GetModelData(Warrior)!.Hair_Type1;
        // Puts hair type 1 into the pool, so that the second request can be served before the
        // first one, for type 3, has loaded.
        ResourceManager.PushGameobject(ResourceManager.GetGameObject(first));
        model.EquipHairModel(3 * 32 + 1, 1, showHelmet: false, isAwaken: false);
        model.EquipHairModel(32 + 2, 1, showHelmet: false, isAwaken: false);
        Seconds(1);
        var hair = Assert.Single(model.Object.AllInChildren<HairModelBase>(true));
        Assert.Equal(Tables.loaderHairColor.GetColor(1, 32 + 2).ToEngine(), model.GetHairColor());
        model.DeleteModel();
        // Deleting the model must give the hair back separately: the pool then returns the very
        // object that was worn.
        Assert.Same(hair.Object, ResourceManager.GetGameObject(first));
    }

    [Fact]
    public void The_skin_tone_follows_the_hair_colour_also_under_a_helmet()
    {
        var model = Take(Helmeted);
        // Requests the hair, waits a second for it to load, and reads the complexion that the
        // first skinned renderer then has. Calls share one model, so each must overwrite the tone
        // of the call before.
        Color Skin(int color, bool showHelmet)
        {
            model.EquipHairModel(32 + color, 1, showHelmet, isAwaken: false);
            Seconds(1);
            return model.GetInChildren<SkinnedRenderer>()!.Properties!.GetColor(Engine.Material.Complexion);
        }
        Assert.Equal(Skin(1, showHelmet: false), Skin(1, showHelmet: true));
        // Guards the check above: a tone that never changed under a helmet would pass that one,
        // but not this.
        Assert.NotEqual(Skin(1, showHelmet: true), Skin(4, showHelmet: true));
    }

    [Fact]
    public void The_default_clothes_have_a_different_dye_for_each_hair_choice_and_none_for_the_first()
    {
        var model = Take(Warrior);
        // Reads the dye right after each request, without a wait, so it must be set before any
        // hair has loaded. ToList runs the four requests once and in order on the shared model.
        var dyes = new[] { 32 + 1, 32 + 2, 2 * 32 + 1, 3 * 32 + 2 }.Select(style =>
        {
            model.EquipHairModel(style, 1, showHelmet: false, isAwaken: false);
            return model.GetInChildren<SkinnedRenderer>()!.Properties!.GetColor(Engine.Material.Dye);
        }).ToList();
        // An alpha of 0 means no dye. The other three choices must differ from this one and from
        // each other.
        Assert.Equal(0, dyes[0].A);
        Assert.Equal(dyes.Count, dyes.Distinct().Count());
    }

    [Fact]
    public void A_model_returned_to_the_pool_is_reset()
    {
        var model = Take(Warrior);
        model.EquipWeapon(Sword, RightHand, 0);
        Seconds(0.5f);
        Renderer[]? blades = null;
        model.BackupWaeaponMat(ref blades);
        model.BackupMat(out var body);
        // Remembers the materials before they are replaced. ToDictionary throws on a repeated key,
        // so weapon and body may not report the same renderer twice.
        var all = blades!.Concat(body!).ToDictionary(renderer => renderer, renderer => renderer.Materials);
        Assert.Equal(6, all.Count);
        foreach (var renderer in all.Keys)
            renderer.Material = new Engine.Material("grey");
        // Leaves the model in as many altered states as possible before its return: battle stance,
        // groggy, frozen, hidden and with foreign materials.
        model.SetBattleAniState(battle: true, weaponAni: false, forceset: false, skipAni: false);
        model.PlayAniTrigger(eAniTrigger.Groggy);
        Frames(2);
        model.StartFreezeAnimator();
        model.Visible(false);
        model.DeleteModel();

        Assert.All(all, pair => Assert.Equal((pair.Value, true), (pair.Key.Materials, pair.Key.Enabled)));
        var again = Take(Warrior);
        // The value 0 ends the dead state and leads to waiting. On a model that was reset it must
        // play "wait", not the battle stance.
        again.PlayAniInt(eAniTrigger.Dead, 0);
        Frames(2);
        Assert.Same(model, again);
        // A speed of 1 shows that the freeze, which was never stopped, did not survive the stay in
        // the pool.
        Assert.Equal(("wait", 1), (Clip(again), again.mAnimator.GetAniSpeed()));
        // Of the body's renderers, which stand for levels of detail, just one may be shown.
        Assert.Single(body!, renderer => !renderer.IsHiddenByLevel);
    }

    [Fact]
    public void An_animation_freeze_ends_after_as_many_stops_as_starts()
    {
        var model = Take(Wolf);
        model.PlayAniInt(eAniTrigger.Dead, 1);
        model.PlayAniInt(eAniTrigger.Dead, 0);
        model.StartFreezeAnimator();
        model.StartFreezeAnimator();
        // Freezes are counted: after two starts the first stop returns false and the speed stays
        // 0; the second returns true and restores 1.
        Assert.False(model.StopFreezeAnimator());
        Assert.Equal(0, model.mAnimator.GetAniSpeed());
        Assert.True(model.StopFreezeAnimator());
        Assert.Equal(1, model.mAnimator.GetAniSpeed());
    }

    [Fact]
    public void A_hit_slows_the_animation_for_a_moment_and_does_not_end_a_freeze()
    {
        var model = Take(Wolf);
        // The slowdown lasts as long as cooldownShock, here 0.3 s, and the argument of
        // ApplyHitAnimation is the speed meanwhile.
        model.cooldownShock = 0.3f;
        model.ApplyHitAnimation(0.5f);
        Frames(3);
        Assert.Equal(0.5f, model.mAnimator.GetAniSpeed());
        model.StartFreezeAnimator();
        // The 0.5 s outlast the slowdown, so it ends during the freeze. Its end must not set the
        // speed back to 1 while the freeze holds.
        Seconds(0.5f);
        Assert.Equal((0, 0), (model.cooldownShock, model.mAnimator.GetAniSpeed()));
        model.StopFreezeAnimator();
        Assert.Equal(1, model.mAnimator.GetAniSpeed());
    }

    [Fact]
    public void A_hit_interrupts_an_attack_animation_only_after_its_strike()
    {
        var model = Take(Warrior);
        // Sets the strike at 0.4 s. The first hit comes at about 0.25 s and leaves the attack
        // running; the second, at about 0.5 s, replaces it with the hit animation.
        model.SetNormalAniStateBehaviourInfo(eAniTrigger.Attack1, 0.4f, 0, 0, 0);
        model.PlayAniTrigger(eAniTrigger.Attack1);
        foreach (var expected in (eAniTrigger[])[eAniTrigger.Attack1, eAniTrigger.Hit])
        {
            Seconds(0.25f);
            model.OnHitEffect(Vector3.UnitZ, 0, eActionResultType.NormalAttack, playMatHit: false, 0, 0, isIgnoreEffectID: false, isCri: false, 1);
            Frames(1);
            Assert.Equal(expected, model.GetCurAniTrigger());
            // The damage tint must appear for both hits, also for the one that does not interrupt.
            Assert.True(model.GetInChildren<SkinnedRenderer>()!.Properties!.GetFloat(Engine.Material.Damage) > 0.8f);
        }
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void A_struck_character_bends_back_and_returns_to_its_pose(bool isAnimated)
    {
        var model = Take(Warrior);
        Seconds(0.5f);
        // With the animator off, nothing else writes the bones, so the reaction itself has to
        // restore them.
        model.mAnimator.SetEnable(isAnimated);
        var trunk = model.FindBone("Pelvis")!;
        var place = trunk.Position;
        var rest = (trunk.LocalPosition, trunk.LocalRotation);
        // The second blow lands 0.07 s after the first, while the body is still bent. The offset
        // is measured from the original place, so bends that added up would leave the range.
        for (var i = 0; i < 2; i++)
        {
            HitReaction.Play(model, Vector3.UnitX, 0.2f);
            Seconds(0.07f);
            Assert.InRange(trunk.Position.X - place.X, 0.15f, 0.75f);
        }
        Seconds(1.5f);
        Assert.True(Vector3.Distance(trunk.Position, place) < 0.03f);
        // The running animation moves the bones a little, so only the still pose can be compared
        // exactly.
        if (!isAnimated)
            Assert.Equal(rest, (trunk.LocalPosition, trunk.LocalRotation));
    }

    [Fact]
    public void A_skill_assigned_while_another_is_loading_is_loaded_too()
    {
        var model = Take(Warrior);
        var first = Skill(101);
        var second = Skill(102);
        // The failing entry goes in front of the model's own entries, so it is the one found for
        // the first skill's clip.
        model.skillOverrideAniInfos = [new() { clipNamed = first.units[0].clipData!.name!, clipPath = NoClip }, .. model.skillOverrideAniInfos];
        var reports = new List<bool>();
        model.SetSkillAniSpeed(0.5f);
        model.LoadSkill(first, reports.Add, useAsync: true, extendWeapon: false);
        Assert.Empty(reports);
        // Arrives while the first load is pending. It must wait its turn rather than be dropped or
        // reported with the first one's failure.
        model.LoadSkill(second, reports.Add, useAsync: true, extendWeapon: true);
        Seconds(0.5f);
        Assert.Equal([false, true], reports);
        Assert.True(model.IsSkillLoaded(second));
        // The state holds the second skill's settings. With a skill speed of 0.5, an
        // applyAttSpeedRate of 1 would give 1.5, and a rate of 0 would give 1.
        var record = model.GetAniStateInfo(eAniTrigger.Skill1_1)!;
        Assert.Equal((true, 1 + 0.5f * second.units[0].applyAttSpeedRate), (record.extendSkill, record.speed));
    }

    [Fact]
    public void A_clip_that_failed_to_load_does_not_count_as_loaded()
    {
        var model = Take(Warrior);
        var reports = new List<bool>();
        // Asks twice for the same clip, because a failure wrongly remembered as loaded would show
        // only in the second report.
        for (var i = 0; i < 2; i++)
        {
            model.LoadOverrideClip(ModelController.eAniOverrideType.ACTION, new() { clipPath = NoClip }, reports.Add);
            Seconds(0.3f);
        }
        Assert.Equal([false, false], reports);
    }

    [Fact]
    public void A_rider_with_an_extended_weapon_keeps_the_riding_pose_and_can_dismount()
    {
        var mount = TakeMount(Horse);
        var rider = Take(Warrior);
        var ground = new SceneObject("actor").Transform;
        // Maps the riding clip to "stand", so the riding pose can be recognised by its clip name.
        rider.rideOverrideAniInfos = [new() { clipNamed = "Horse", clipPath = "stand" }];
        rider.PlayRideAnimation(mount, callback: null);
        // Changing the weapon state, reapplying the clips and a hit each touch the animator; none
        // of them may push out the riding pose.
        rider.SetWeaponState(true);
        rider.RefreshRideAnimation(mount);
        rider.ApplyOverrideClipsToRuntimeAnimator();
        rider.ApplyHitAnimation(1);
        Frames(3);
        Assert.Equal("stand", Clip(rider));
        // UnRide must both end the riding state and attach the rider to the given parent instead
        // of the mount.
        rider.UnRide(ground);
        Frames(2);
        Assert.Equal((eAniTrigger.Wait, ground), (rider.GetCurAniTrigger(), rider.Transform.Parent));
    }

    [Theory]
    [InlineData(1, 0, 1)]
    [InlineData(-1, 0.5f, 0.2f)]
    [InlineData(-1, -0.4f, -2)]
    [InlineData(0.3f, 1, -1)]
    public void Look_at_control_turns_the_head_to_its_target(float x, float y, float z)
    {
        // The neck starts inactive, so the control has its source and target before it is first
        // enabled.
        var neck = new SceneObject("neck", active: false);
        neck.Transform.Rotation = Angles.ToRotation(new(0, -90, -90));
        var look = neck.AddComponent<IKControl>();
        look.source = new SceneObject("head", neck);
        look.target = new SceneObject("target");
        look.source.Transform.LocalRotation = Angles.ToRotation(new(-90, 0, 90));
        look.target.Transform.Position = new Vector3(x, y, z);
        // Enables the control twice. The helper node between neck and head must exist once, or the
        // path checked below would not lead to the head.
        foreach (var on in (bool[])[true, false, true])
            neck.SetActive(on);
        Frames(1);
        Assert.Same(look.source.Transform, neck.Transform.Find("LookAtIK/head"));
        // The dot product of two unit vectors is 1 when they agree; a tolerance of 0.001 allows
        // about 2.6 degrees. The target's position serves as direction because neck and head sit
        // at the origin.
        Assert.Equal(1, Vector3.Dot(look.source.Transform.Forward, Vector3.Normalize(new(x, y, z))), 0.001f);
    }
}
