/*
 * Checks how the client shows other characters and the hero himself when server events reach it:
 * arrival, movement, death, equipment, mounts, flights, status effects and damage numbers. Most
 * tests let a character appear, send it one or more events through the helpers of ActorGame, let
 * frames or seconds pass and then inspect the model, the billboard or the list of characters.
 * Models load over several frames, so a test has to wait for them before it looks. Many cases aim
 * at events that arrive during such a wait or contradict an earlier one.
 */
using System.Numerics;
using Engine;
using VYRClient;
using VYRShareLib;

namespace ClientTests;

/// <summary>Characters appear, move, change, fight and leave by the server's events.</summary>
public sealed class ActorTests : ActorGame
{
    /// <summary>
    /// Shield, Mail and Plate are item ids, Frozen and Stunned are status effect ids, and ThreeHits
    /// is the id of a skill unit.
    /// </summary>
    const int Shield = 3061100, Mail = 3021300, Plate = 3021500, Frozen = 40511, Stunned = 10511, ThreeHits = 20211;

    /// <summary>Counts the frames, and the frames in which no part of the body is drawn.</summary>
    sealed class SeenBody : Component, ILateFrame
    {
        public int Frames { get; private set; }
        public int Gaps { get; private set; }

        void ILateFrame.LateFrame()
        {
            Frames++;
            // A body without skinned renderers counts as a gap too, because Exists is false on an
            // empty list. This catches a model removed before its successor is there.
            if (!Object.AllInChildren<SkinnedRenderer>().Exists(static part => part.Enabled))
                Gaps++;
        }
    }

    [Fact]
    public void Another_player_has_a_placeholder_model_until_his_full_record_arrives()
    {
        // The counter is static and may already include other characters, so the test compares
        // with this starting value.
        var before = ZoneCharacterControl.detailUserModelCount;
        var full = Record(Warrior, change: record =>
        {
            record.equipLookId = Mail;
            record.equipView = 1;
            record.level = 30;
        });
        // Shares the zId with the full record but carries no level, equipment or charGuId. Finding
        // those values later proves that they came from the second message.
        var actor = Appear(new Character
        {
            zId = full.zId, characterId = Warrior, characterState = eCharacterState.Alive, position = full.position, isSimpleInfo = true,
        });
        Assert.True(actor.Model!.IsDummyModel());
        Assert.Contains(actor.Model.Object.AllInChildren<Renderer>(), renderer => renderer.Enabled);

        Receive(new SC_Zone_CharacterInfo { CharList = [full] });
        // Waits for the model of the armour, not just for the end of the placeholder, since
        // equipLookId decides which body is worn.
        Until(() => actor.Model!.GetModelId() == DataManager.Instance.GetItemData(Mail)!.modelId && actor.Model.IsComplete);
        Assert.Contains(actor.Model!.Object.AllInChildren<SkinnedRenderer>(), renderer => renderer.Enabled);
        Assert.Equal((30, full.charGuId, true), (actor.charAi.level, actor.charAi.charGuId, actor.IsCheckedShowHelmet()));
        // The level jumps to 30 because the record was incomplete before. That must not be
        // celebrated as a level gained.
        Assert.DoesNotContain((int)EffectManager.eEffectId.MyPlayerLevelUp, EffectManager.PlayingIds);
        Assert.Equal(before + 1, ZoneCharacterControl.detailUserModelCount);
        Leave(actor);
        Assert.Equal(before, ZoneCharacterControl.detailUserModelCount);
    }

    [Fact]
    public void A_players_hair_loads_without_waiting_for_the_body()
    {
        const int ofSorceresses = 4;
        var own = Me.Model!.GetModelId();
        var hair = ModelController.GetHairMeshPath(ofSorceresses, hairNumber: 1, showHelmet: false, isAwaken: false);
        // Without this precondition the wait at the end would succeed even if nothing had been
        // loaded.
        Assert.Null(ResourceManager.Instance.IsCache(hair));
        Me.SetModel(ofSorceresses);
        // Cancels the load of the body, so that only PreloadHair can load the hair.
        Me.SetModel(own);
        Until(() => ResourceManager.Instance.IsCache(hair) != null);
    }

    [Fact]
    public void A_monster_walks_on_the_ground_to_its_reported_position_and_stops()
    {
        var slime = Appear(Slime);
        // The slime starts two units east of the hero, so this goal lies 1.8 units north of it.
        var goal = Beside(2, 1.8f);
        Move(slime, goal);
        Seconds(0.2f);
        // It must have left the start, 1.8 away, without having jumped to the goal. At a speed of
        // 5 it covers about 1 unit in 0.2 seconds, which leaves 0.8.
        Assert.InRange(slime.Transform.Position.Distance2D((Vector3)goal), 0.2f, 1.7f);
        Seconds(1.5f);
        // The goal has the hero's height. CalcNavHeight replaces it with the height of the ground
        // there, so the next check also covers the vertical position.
        var ground = (Vector3)goal;
        Assert.True(Zone.CalcNavHeight(ref ground));
        Assert.InRange(Vector3.Distance(slime.Transform.Position, ground), 0, 0.05f);
        Assert.Equal(eAniTrigger.Wait, slime.Model!.GetCurAniTrigger());
    }

    [Fact]
    public void The_walkable_height_of_a_bridge_has_no_gaps_between_the_planks()
    {
        Play(Stage.Travel(Meadow, 44, 200));
        var middle = new Vector3(50, 0, 201);
        Assert.True(Zone.CalcNavHeight(ref middle));
        // Samples the bridge every 0.02 units along x and at five places across, finely enough to
        // hit narrow gaps. A point fails if it has no walkable height or lies a full unit or more
        // below the middle.
        for (var x = 46f; x <= 54; x += 0.02f)
        {
            for (var z = 200f; z <= 202; z += 0.5f)
            {
                var place = new Vector3(x, 0, z);
                Assert.True(Zone.CalcNavHeight(ref place) && middle.Y - place.Y < 1, $"{place} lies below the bridge, whose middle is {middle}");
            }
        }
    }

    [Fact]
    public void A_dead_monster_disappears_after_a_while_and_its_state_is_cleared()
    {
        var slime = Appear(Slime);
        var heard = new List<eAliveEvent>();
        var buffs = 0;
        slime.AliveEvent += heard.Add;
        slime.UpdateBuffEvent += () => buffs++;
        slime.extraName = "old";
        Act(slime, eActionType.Dead, Me, 1);
        // Death is reported twice here and once more by dieCharList below, yet the list of events
        // may hold a single Dead.
        Act(slime, eActionType.Dead, Me, 1);
        Assert.DoesNotContain(slime, Zone.ChracterAiList);
        Receive(new SC_SectionEvent { dieCharList = [slime.charAi.zId] });
        Seconds(1);
        Assert.Equal(eAniTrigger.Dead, slime.Model!.GetCurAniTrigger());
        Assert.True(slime.uiBillboard != null);
        // The removal has stages. One second after the report the body lies dead under its
        // billboard; at 3.5 seconds the billboard is gone but the model remains; by 3.9 seconds
        // the state is cleared.
        Seconds(2.5f);
        Assert.True(slime.uiBillboard == null);
        Assert.True(slime.Model != null);
        Seconds(0.4f);
        Assert.Equal([eAliveEvent.Dead, eAliveEvent.DisappearPrepare, eAliveEvent.DisappearUI, eAliveEvent.DisappearClear], heard);

        buffs = 0;
        // Raises the event after the clearing. The count staying at 0 shows that the handler added
        // above is no longer attached.
        slime.EventUpdateBuff();
        Assert.Equal((0, "", false), (buffs, slime.extraName, ZoneCharacterControl.IsValidZcc(slime)));
    }

    /// <summary>
    /// A monster can come back in two ways: the server announces it anew, or it simply attacks
    /// although the client holds it for dead.
    /// </summary>
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void A_revived_monster_stands_up_and_blocks_the_path_again(bool isAnnounced)
    {
        var record = Record(Slime);
        var slime = Appear(record);
        Act(slime, eActionType.Dead, Me, 1);
        // Long enough to be lying dead, but before the removal, which comes more than 3.5 seconds
        // after death.
        Seconds(2);
        if (isAnnounced)
            Receive(new SC_SectionEvent { appearCharList = [record] });
        else
            Act(slime, eActionType.Attack1, Me);
        // Carries the time past the moment at which the removal would have come, so a removal left
        // over from the first death would show up here.
        Seconds(3);
        Assert.Equal((true, eAniTrigger.Wait, true), (slime.charAi.IsAlive(), slime.Model!.GetCurAniTrigger(), slime.GetLocomotion().isCollider));
        // Death took the monster off this list. The revival must put it back exactly once.
        Assert.Single(Zone.ChracterAiList, other => ReferenceEquals(other, slime));
    }

    [Theory]
    [InlineData(Warrior, 0)]
    [InlineData(Assassin, 1)]
    public void A_removed_shield_disappears_and_the_assassins_second_blade_returns(int row, int heldAfterwards)
    {
        var actor = AppearInFull(Record(row, change: record =>
        {
            record.weaponSubId = Shield;
            record.characterState = eCharacterState.Battle;
        }));
        var hand = actor.FindBone(eCacheBoneType.Weapon_L)!;
        Assert.Contains("shield", Assert.Single(hand.Children).Object.Name, StringComparison.OrdinalIgnoreCase);
        // An entry for the slot without an equipId means that the slot is now empty.
        Update(actor, eDirtyFlag.Equip, new() { listCharacterEquip = [new() { equipType = eEquipSlot.WeaponSub }] });
        Seconds(0.5f);
        // The warrior's left hand ends up bare, while the assassin's holds one object again, which
        // must not be the shield.
        Assert.Equal((0, heldAfterwards), (actor.charAi.weaponSubId, hand.ChildCount));
        Assert.DoesNotContain(hand.Children, held => held.Object.Name.Contains("shield", StringComparison.OrdinalIgnoreCase));
    }

    [Fact]
    public void A_rider_who_changes_armour_twice_wears_the_last_one_and_stays_mounted()
    {
        var actor = AppearInFull(Record(Warrior));
        Update(actor, eDirtyFlag.RideId | eDirtyFlag.State, new() { rideId = Horse, charState = eCharacterState.Ride });
        Until(() => actor.Model!.GetCurAniTrigger() == eAniTrigger.IsRide);
        // Both changes come in one update, so the second arrives before the first model can be
        // ready. The later entry, Mail, has to win.
        Update(actor, eDirtyFlag.Equip, new()
        {
            listCharacterEquip = [new() { equipType = eEquipSlot.Armor, equipId = Plate }, new() { equipType = eEquipSlot.Armor, equipId = Mail }],
        });
        Seconds(2);
        // Single also fails if the body with the first armour was left behind beside the new one.
        Assert.Equal(DataManager.Instance.GetItemData(Mail)!.modelId, Assert.Single(actor.Object.AllInChildren<ModelController>()).GetModelId());
        // While riding, the body hangs under the mount and the billboard under the body. A new
        // body has to be put into the same chain.
        Assert.True(actor.Model!.Transform.IsUnder(actor.rideModel!.Transform));
        Assert.True(actor.uiBillboard!.Transform.IsUnder(actor.Model.Transform));

        // Dismounting changes the state alone. The body must return to the character before the
        // horse goes, or it would vanish along with its parent.
        Update(actor, eDirtyFlag.State, new() { charState = eCharacterState.Alive });
        Assert.True(actor.Model.Transform.Parent == actor.Transform);
        Assert.True(actor.GetInChildren<HorseModelController>() == null);
    }

    [Fact]
    public void A_character_stays_visible_while_its_armour_changes()
    {
        var guest = AppearInFull(Record(Warrior, change: static record => record.equipView = (short)eEquipVisibilityFlag.Helm));
        // The helmets of both armours are not loaded yet. The body must stay visible while they load.
        foreach (var (actor, armour) in new[] { (guest, Mail), (Me, Plate) })
        {
            // Added before the change of armour, so that the frames of the change itself are
            // counted.
            var seen = actor.Object.AddComponent<SeenBody>();
            actor.EquipModel(armour, eEquipSlot.Armor);
            Seconds(0.5f);
            Assert.Equal(DataManager.Instance.GetItemData(armour)!.modelId, actor.Model!.GetModelId());
            // Zero gaps would prove nothing if no frame had been counted, hence the check on
            // Frames.
            Assert.Equal((true, 0), (seen.Frames > 0, seen.Gaps));
        }
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void A_mount_state_that_arrives_while_the_models_load_is_applied(bool staysMounted)
    {
        var record = Record(Warrior);
        // Builds a fresh update for each call, with the mount's id and the state both marked as
        // changed.
        CharacterUpdateEvent State(eCharacterState state) =>
            new() { zId = record.zId, dirtyFlag = (int)(eDirtyFlag.RideId | eDirtyFlag.State), rideId = Horse, charState = state };
        // Arrival and both states come in one message, so they are handled before the model
        // exists. The last state decides: Ride twice must give one horse, not two, and Ride
        // followed by Alive must give none.
        Receive(new SC_SectionEvent
        {
            appearCharList = [record],
            charUpdatePackageList = [State(eCharacterState.Ride), State(staysMounted ? eCharacterState.Ride : eCharacterState.Alive)],
        });
        Seconds(2);
        var actor = Zone.FindCharacterByZid(record.zId)!;
        Assert.Equal((staysMounted, staysMounted ? 1 : 0), (actor.HasRideModel(), actor.Object.AllInChildren<HorseModelController>().Count));
    }

    [Fact]
    public void CreateController_does_not_replace_the_controller_of_a_monster()
    {
        var slime = Appear(Slime);
        // A request for another type must leave the existing controller as it is, neither replaced
        // nor joined by a second one.
        slime.CreateController(eCharType.Ride);
        slime.CreateController(eCharType.NPC);
        Assert.True(slime.IsControlType(eCharType.Monster));
        Assert.False(slime.IsControlType(eCharType.Ride));
        Assert.False(slime.IsControlType(eCharType.NPC));
    }

    [Fact]
    public void A_flight_that_the_server_ends_early_restores_the_HUD()
    {
        Play(Stage.Travel(Village));
        // The scene may lack the HUD, whose widgets this test watches, so one is created if
        // needed.
        if (UIZoneHUD.GetInstance() == null)
            new SceneObject("Hud").AddComponent<UIZoneHUD>();
        var widgets = UI.GetUIPanel(UIManager.eUIPanelType.Widget)!;
        Update(Me, eDirtyFlag.RideId | eDirtyFlag.State, new() { rideId = Horse, charState = eCharacterState.Flight });
        Pipe.IsDeaf = true;
        Receive(new SC_MovePath { movePath = new MovePath { zId = Me.charAi.zId, flightId = 1, moveType = eMoveType.Move } });
        Seconds(5);
        var below = Me.Transform.Position;
        // Turns the hero's position into the point on the ground below him. Comparing the two
        // heights shows that he is really in the air.
        Zone.CalcNavHeight(ref below);
        Assert.True(Me.GetLocomotion().IsFlight);
        Assert.True(Me.Transform.Position.Y > below.Y + 3);
        Assert.Equal(0, widgets.Alpha);

        // The server sends just a new state, without a word about the mount or the path. The
        // client itself has to end the flight, drop the mount and show the widgets again.
        Update(Me, eDirtyFlag.State, new() { charState = eCharacterState.Alive });
        Assert.Equal((false, false, 1f), (Me.GetLocomotion().IsFlight, Me.HasRideModel(), widgets.Alpha));
        Assert.True(DataManager.Instance.loaderFlightPath!.GetFlightPath(Village, 1, out var route));
        // The hero is set down near the last but one point of the route, wherever he was in the
        // air. The distance ignores height.
        Assert.InRange(Me.Transform.Position.Distance2D(route.vectorPath[^2]), 0, 6);
    }

    [Fact]
    public void NPC_messages_about_the_sights_appear_on_the_flight_around_the_bay()
    {
        Play(Stage.Travel(Village));
        Update(Me, eDirtyFlag.RideId | eDirtyFlag.State, new() { rideId = Horse, charState = eCharacterState.Flight });
        Pipe.IsDeaf = true;
        Receive(new SC_MovePath { movePath = new MovePath { zId = Me.charAi.zId, flightId = 1, moveType = eMoveType.Move } });
        List<int> said = [];
        for (var second = 0; second < 28; second++)
        {
            Seconds(1);
            // Looks once a second, so a message that stays for several seconds is noted several
            // times. Distinct below reduces these to one id per talk.
            said.AddRange(UI.GetUIList().OfType<PopUpMessageNPCBase>().Where(static talk => talk.IsShow).Select(static talk => talk.GetCurrentNpcTalkTriggerData()!.Id));
        }
        Assert.Equal([1010063, 1110063], said.Distinct());
        // After 28 seconds he must still be flying with no talk open; otherwise a message could
        // outlast the journey.
        Assert.True(Me.IsFlight && !UI.isTalkingNPC, "Both talks are over before the landing");
    }

    /// <summary>
    /// The cases cover an ordinary start, a negative and an undefined elapsed time, and a new
    /// arrival in the village during the flight. NaN is awkward because comparisons such as less
    /// than or greater than are false for it.
    /// </summary>
    [Theory]
    [InlineData(0f, false)]
    [InlineData(-1000f, false)]
    [InlineData(float.NaN, false)]
    [InlineData(0f, true)]
    public void A_flight_ends_even_if_its_mount_never_loads(float elapsed, bool isRespawned)
    {
        Play(Stage.Travel(Village));
        if (UIZoneHUD.GetInstance() == null)
            new SceneObject("Hud").AddComponent<UIZoneHUD>();
        // No RideId update is sent beforehand, so the flight begins without a mount and must not
        // wait for one forever.
        Receive(new SC_MovePath { movePath = new MovePath { flightId = 1, moveType = eMoveType.Move, processingTime = elapsed } });
        if (isRespawned)
            Play(Stage.Travel(Village));
        else
            Frames(400, 0.1f);
        Assert.Equal((false, 1f), (Me.GetLocomotion().IsFlight, UI.GetUIPanel(UIManager.eUIPanelType.Widget)!.Alpha));
    }

    [Fact]
    public void An_unknown_status_effect_is_skipped_and_the_effects_after_it_still_apply()
    {
        var slime = Appear(Slime);
        var animator = slime.Model!.GetComponent<Animator>()!;
        // The unknown id comes first on purpose: if it broke off the loop, the freeze behind it
        // would not stop the animator.
        Update(slime, eDirtyFlag.StatusEffect, new() { listStatusEffect = [new() { statusEffectId = 987654 }, new() { statusEffectId = Frozen, timeDuration = 3 }] });
        Assert.Equal(0, animator.Speed);
        // One update both removes the freeze and adds the stun, so the animator must run again and
        // then show the stunned pose.
        Update(slime, eDirtyFlag.StatusEffect, new()
        {
            listStatusEffect = [new() { statusEffectId = Frozen, DeleteFlag = eStatusEffectDeleteFlag.Delete }, new() { statusEffectId = Stunned, timeDuration = -1 }],
        });
        Assert.Equal(1, animator.Speed);
        Seconds(0.3f);
        Assert.Equal(eAniTrigger.Groggy, slime.Model.GetCurAniTrigger());
        // A duration of -1 means no end and is kept as float.MaxValue. Single also shows that
        // neither the unknown effect nor the deleted one stayed in the list.
        Assert.Equal((Stunned, float.MaxValue), slime.charAi.GetStatusEffectList().Select(effect => (effect.statusEffectId, effect.clientDuration)).Single());
    }

    [Fact]
    public void A_frozen_character_stays_frozen_after_a_change_of_model()
    {
        var guest = AppearInFull(Record(Warrior));
        // Sixty seconds keep the freeze from running out while the new model loads.
        Update(guest, eDirtyFlag.StatusEffect, new() { listStatusEffect = [new() { statusEffectId = Frozen, timeDuration = 60 }] });
        var before = guest.Model;
        guest.SetModel(11);
        Until(() => guest.Model != before);
        // The new model brings its own Animator, so the stop has to be applied to it again.
        Assert.Equal(0, guest.Model!.GetComponent<Animator>()!.Speed);
    }

    [Fact]
    public void The_damage_of_a_skill_with_several_hits_is_shown_hit_by_hit()
    {
        var slime = Appear(Slime);
        Hit(Me, slime, eActionResultType.SkillDamage, 1001, unit: ThreeHits);
        var cards = slime.uiBillboard!.DamageCards;
        // The first number appears at once and the others follow. How the damage is divided is
        // left open; the count of three and the sum of 1001 are fixed.
        Assert.Single(cards);
        Seconds(0.5f);
        Assert.Equal((3, 1001), (cards.Count, cards.Sum(card => int.Parse(card.Text))));
    }

    /// <summary>
    /// Halves are rounded down, so 101 shows as 50 and 50 and the odd point is not displayed. A
    /// damage of 1 cannot be halved and gives a single card.
    /// </summary>
    [Theory]
    [InlineData(101, "50", "50")]
    [InlineData(1, "1")]
    public void The_assassins_fourth_attack_splits_its_damage_between_both_blades(int amount, params string[] numbers)
    {
        var assassin = Appear(Assassin);
        Hit(assassin, Me, eActionResultType.NormalAttack, amount, unit: (int)eActionType.Attack4);
        var cards = Me.uiBillboard!.DamageCards;
        Assert.Single(cards);
        Seconds(0.3f);
        Assert.Equal(numbers, cards.Select(static card => card.Text));
    }

    /// <summary>
    /// Covers no damage at all, fewer points than hits, and amounts that do not divide evenly.
    /// </summary>
    [Theory]
    [InlineData(0, 2)]
    [InlineData(3, 5)]
    [InlineData(101, 2)]
    [InlineData(100, 12)]
    public void Damage_split_into_several_hits_keeps_its_total(int amount, int hits)
    {
        // Repeats the split, so that a result which differs from call to call is held to the same
        // rule.
        for (var round = 0; round < 200; round++)
        {
            var remain = amount;
            for (var i = 0; i < hits; i++)
            {
                // Each call gets what the earlier hits left over. For 3 points in 5 hits, 1, 1, 1,
                // 0, 0 would pass: no hit exceeds the rest, and nothing remains after the last.
                var hit = ZoneCharacterControl.NextHit(amount, remain, i, hits);
                Assert.InRange(hit, 0, remain);
                remain -= hit;
            }
            Assert.Equal(0, remain);
        }
    }
}
