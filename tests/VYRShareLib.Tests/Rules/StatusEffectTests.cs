/*
 * Exercises how a character gains, stacks, suspends and loses status effects, and what each effect
 * does to its stats and counters. `Apply` and the row helpers create effects on `self`, with `x`
 * and `y` as attackers, and `Listed` and `Strength()` summarise the result. Time comes from the
 * field `now`, which the constructor plugs into `RuleClock`, so tests advance it by hand. The
 * managers and the clock are global state: the constructor installs them, `Dispose` restores them,
 * and the shared collection keeps its test classes from running in parallel.
 */
using VYRShareLib;

namespace VYRShareLibTests.Rules;

[Collection(nameof(DataManager))]
public sealed class StatusEffectTests : IDisposable
{
    /// <summary>
    /// Rows of this category follow the blessing rules: a stronger one suspends a weaker one, which
    /// can resume later. In category 5 below, a weaker effect is refused unless it arrives already
    /// stopped.
    /// </summary>
    const int Blessings = 30000;

    readonly CharacterAi self = Actors.Make(), x = Actors.Make(), y = Actors.Make();
    /// <summary>
    /// Field initialisers run before the constructor body, so this holds the real clock before it
    /// is replaced.
    /// </summary>
    readonly Func<float> clock = RuleClock.Seconds;
    float now = 100;

    public StatusEffectTests()
    {
        DataManager.Reinstall();
        PathFindManager.Reinstall();
        // The limit of 5000 caps the total duration of stacked blessings. The loader has to be
        // added before `InitLoaderInstance` makes it available.
        DataManager.Instance.AddLoader(new LoaderConfigConstant { configConstant = new ConfigConstant { lenaBlessMaxStack = 5000 } }, 0);
        DataManager.Instance.InitLoaderInstance();
        // The lambda reads the field at each call, so changing `now` moves the time for effects
        // that already exist.
        RuleClock.Seconds = () => now;
    }

    public void Dispose()
    {
        RuleClock.Seconds = clock;
        PathFindManager.Uninstall();
        DataManager.Uninstall();
    }

    /// <summary>
    /// Builds the unit that adds Str. The overload without parameters reads the character's current
    /// Str instead.
    /// </summary>
    static StatusEffectUnit Strength(int amount) => Actors.Unit(eStatusEffectUnit.StatAdd, amount, (int)eStat.Str);

    /// <summary>
    /// Id, level and Str bonus are the same number, so "4+" in `Listed` goes with a strength of 4.
    /// </summary>
    static StatusEffect Blessing(short level, byte buffStack = 0)
    {
        var row = Actors.Effect(level, Blessings, level, StatusEffectOverlapType.Single, Strength(level));
        row.buffStack = buffStack;
        return row;
    }

    /// <summary>
    /// The `att` argument stays null and the attacker travels only in the effect. Without `from`,
    /// the effect carries the id of `self`, which makes it self-cast for the overlap rules.
    /// </summary>
    CharStatusEffect Apply(StatusEffect row, CharacterAi? from = null, float seconds = 10, eStatusEffectDeleteFlag flag = eStatusEffectDeleteFlag.None) =>
        self.ApplyStatusEffect(att: null, row, 0, 0, new CharStatusEffect
        {
            statusEffectId = row.id, attacker = from, attackerzId = (from ?? self).zId, timeDuration = seconds, DeleteFlag = flag,
        })!;

    int Strength() => self.GetStat(eStat.Str);

    /// <summary>
    /// Shows ids in list order, with "-" for a suspended effect and "+" for the others.
    /// </summary>
    string Listed => string.Join(" ", self.GetStatusEffectList().Select(effect => $"{effect.statusEffectId}{(effect.DeleteFlag == eStatusEffectDeleteFlag.Stop ? "-" : "+")}"));

    [Theory]
    [InlineData(StatusEffectOverlapType.Relation)]
    [InlineData(StatusEffectOverlapType.PerCharacter)]
    public void A_stun_from_two_attackers_lasts_until_both_effects_are_removed(StatusEffectOverlapType overlap)
    {
        var stun = Actors.Effect(1, 5, 1, overlap, Actors.Unit(eStatusEffectUnit.DisableMove));
        var heard = new List<int>();
        foreach (var from in new[] { x, y })
        {
            var effect = new CharStatusEffect { statusEffectId = 1, attackerzId = from.zId, attacker = from };
            // The callback is set before the effect is applied and records whose effect went,
            // which reveals the order of removal.
            effect.SetOnRemovedDelegate(null, gone => heard.Add(gone.attackerzId));
            self.ApplyStatusEffect(from, stun, 0, 0, effect);
        }
        Assert.Equal((2, 2), (self.seDisableMove, self.character.statusEffectList.Count));
        Assert.False(self.CanMove());
        self.RemoveCharStatusEffect(1, IsRemoveList: true, eStatusEffectDeleteFlag.Delete);
        // Removal by id takes one effect at a time, the latest first: y's goes and x's stays. The
        // character can move only when the counter is back at zero.
        Assert.Equal((1, x.zId), (self.seDisableMove, self.GetCharStatusEffect(1)!.attackerzId));
        self.RemoveCharStatusEffect(1, IsRemoveList: true, eStatusEffectDeleteFlag.Delete);
        // With nothing left to remove the call returns null, and neither the counter nor the
        // callback is touched again.
        Assert.Null(self.RemoveCharStatusEffect(1, IsRemoveList: true, eStatusEffectDeleteFlag.Delete));
        Assert.Equal([y.zId, x.zId], heard);
        Assert.Equal((0, 0), (self.seDisableMove, self.character.statusEffectList.Count));
        Assert.True(self.CanMove());
    }

    [Fact]
    public void A_buff_that_is_cast_again_counts_once()
    {
        // With `Relation`, a second cast by the same attacker replaces the first one, so Str rises
        // by 7 and not by 14, and one removal ends the buff.
        var buff = Actors.Effect(1, 5, 1, StatusEffectOverlapType.Relation, Strength(7));
        Apply(buff, x);
        Apply(buff, x);
        Assert.Equal((7, "1+"), (Strength(), Listed));
        self.RemoveCharStatusEffect(1, IsRemoveList: true, eStatusEffectDeleteFlag.Delete);
        Assert.Equal((0, "", false), (Strength(), Listed, self.HaveStatusEffect()));
    }

    [Fact]
    public void Only_the_strongest_effect_of_a_category_is_active()
    {
        StatusEffect strong = Actors.Effect(3, 5, 3, StatusEffectOverlapType.Single, Strength(3)), weak = Actors.Effect(2, 5, 2, StatusEffectOverlapType.Single, Strength(2));
        var first = Apply(strong);
        // The weaker effect is refused and leaves no trace. The same effect with the `Stop` flag
        // is listed but adds no strength.
        Apply(weak, x);
        Assert.Equal((3, "3+"), (Strength(), Listed));
        Apply(weak, x, flag: eStatusEffectDeleteFlag.Stop);
        Assert.Equal((3, "3+ 2-"), (Strength(), Listed));
        // Removing an effect that was never active changes no stat.
        self.RemoveCharStatusEffect(2, IsRemoveList: true, eStatusEffectDeleteFlag.Delete);
        Assert.Equal((3, "3+"), (Strength(), Listed));

        // With `buffStack` set, a new cast extends the running effect. At time 104 the first one
        // has 6 of its 10 seconds left, plus 8 gives 14, so it ends at 118. The return value is
        // not the extended effect, so callers must not take it for that.
        strong.buffStack = 1;
        now += 4;
        Assert.NotSame(first, Apply(strong, seconds: 8));
        Assert.Equal(14, first.timeDuration);
        Assert.Equal(14, first.clientDuration);
        Assert.Equal(118, first.absoluteTime);
        Assert.Equal("3+", Listed);
        // Without stacking, the cast by y replaces the running effect: the old object is marked as
        // deleted and the strength stays at 3.
        strong.buffStack = 0;
        var next = Apply(strong, y);
        Assert.Equal((true, 3, next), (first.IsDeleted(), Strength(), self.GetCharStatusEffect(3)));
    }

    [Fact]
    public void A_weaker_blessing_is_suspended_until_the_stronger_one_ends()
    {
        var weak = Apply(Blessing(2), seconds: 10);
        now += 4;
        Apply(Blessing(4));
        Assert.Equal("2- 4+", Listed);
        Assert.Equal(4, Strength());
        // The blessing ran from 100 to 104, so 6 of its 10 seconds are stored at the moment it is
        // suspended.
        Assert.Equal(6, (int)weak.timeDuration);
        Assert.Equal(3, (int)self.lenaLevel);
        // Neither the clock nor `UpdateDuration` may use up the suspended blessing. Once blessing
        // 4 is removed it resumes with its 6 seconds and gets a new end time counted from `now`.
        now += 100;
        self.UpdateDuration(3);
        self.RemoveCharStatusEffect(4, IsRemoveList: true, eStatusEffectDeleteFlag.Delete);
        Assert.Equal("2+", Listed);
        Assert.Equal(2, Strength());
        Assert.Equal(6, weak.clientDuration);
        Assert.Equal(now + 6, weak.absoluteTime);

        // Removes the suspended blessing 2. Blessing 4 stays active until the stronger blessing 5 suspends it.
        Apply(Blessing(4));
        self.RemoveCharStatusEffect(2, IsRemoveList: true, eStatusEffectDeleteFlag.Delete);
        Assert.Equal(("4+", 4), (Listed, Strength()));
        Apply(Blessing(5));
        Assert.Equal(("4- 5+", 5), (Listed, Strength()));
        // Death clears suspended blessings as well. If blessing 4 were only resumed here, the
        // strength would be 4.
        self.ClearStatusEffectByDead();
        Assert.Equal(("", 0), (Listed, Strength()));

        // Replacing blessing 4 does not resume the suspended blessing 2.
        Apply(Blessing(2));
        Apply(Blessing(4));
        Apply(Blessing(4), x);
        Assert.Equal(("2- 4+", 4), (Listed, Strength()));

        // 3000 + 2500 seconds would be 5500, so the total stops at the configured 5000. The first
        // object stays in place and keeps the extended time.
        var longest = Apply(Blessing(6, buffStack: 1), seconds: 3000);
        Apply(Blessing(6, buffStack: 1), seconds: 2500);
        Assert.Equal((5000, 6), (longest.timeDuration, Strength()));
        Assert.Same(longest, self.GetStatusEffectBestLena());
    }

    [Fact]
    public void Death_removes_status_effects_unless_they_are_kept()
    {
        StatusEffect kept = Actors.Effect(1, 1, 1, StatusEffectOverlapType.Relation, Strength(1)), lost = Actors.Effect(2, 2, 1, StatusEffectOverlapType.Relation, Strength(10));
        // This value is what lets the effect survive death. The row `lost` does not set it.
        kept.keepType = 2;
        Apply(kept);
        Apply(lost, x);
        Apply(lost, y);
        // A duration of -1 means no end, which shows below as `float.MaxValue` for both the
        // remaining and the absolute time.
        Apply(kept, y, seconds: -1);
        // A callback for a removal may remove the next effect.
        self.GetStatusEffectList()[1].SetOnRemovedDelegate(null, _ => self.RemoveCharStatusEffect(2, IsRemoveList: true, eStatusEffectDeleteFlag.Delete));
        // The list holds kept, lost, lost, kept. The callback of the first lost effect removes the
        // second one while the list is being cleared, so the loop must cope with a list that
        // shrinks under it. Strength falls from 22 to 2.
        self.ClearStatusEffectByDead();
        Assert.Equal(("1+ 1+", 2, 2), (Listed, Strength(), self.character.statusEffectList.Count));
        Assert.Equal((float.MaxValue, float.MaxValue), (self.GetCharStatusEffect(1)!.clientDuration, self.GetCharStatusEffect(1)!.absoluteTime));
    }

    [Fact]
    public void A_push_moves_the_target_only_if_it_has_an_attacker()
    {
        PathFindManager.Instance.AddNavMesh(GroundPlan.ToMesh(Actors.Zone, 10, "...", "..."));
        CharacterAi target = Actors.Make(x: 10, z: 4), attacker = Actors.Make(x: 5, z: 4);
        CharStatusEffect Push(eStatusEffectUnit type, int amount, CharacterAi? from)
        {
            var row = Actors.Effect(1, 1, 1, StatusEffectOverlapType.Relation, Actors.Unit(type, amount));
            return target.ApplyStatusEffect(from, row, 0, 0, new CharStatusEffect { statusEffectId = 1, attacker = from, attackerzId = from?.zId ?? 99 })!;
        }

        // Without an attacker there is no direction to push in: the target stays at x 10, yet its
        // movement is still disabled.
        Push(eStatusEffectUnit.ForcePos, 50, from: null);
        Assert.Equal((new(10, 0, 4), 1), (target.position, target.seDisableMove));
        // The attacker stands at x 5, so the push goes towards higher x. An amount of 50 moves the
        // target 5 units, from 10 to 15, and `afterPos` holds the same place in thousandths.
        var pushed = Push(eStatusEffectUnit.ForcePos, 50, attacker);
        Assert.Equal(0, target.position.Distance2D(new(15, 0, 4)), 0.01f);
        Assert.Equal((15_000, 2), (pushed.afterPos!.Value.X, target.seDisableMove));
        // The relative push leaves the target at x 7, 2 units from the attacker. It replaces the
        // attacker's earlier push, so the two removals below bring the counter to zero.
        Push(eStatusEffectUnit.ForcePosRel, 1, attacker);
        Assert.Equal(0, target.position.Distance2D(new(7, 0, 4)), 0.01f);
        target.RemoveCharStatusEffect(1, IsRemoveList: true, eStatusEffectDeleteFlag.Delete);
        target.RemoveCharStatusEffect(1, IsRemoveList: true, eStatusEffectDeleteFlag.Delete);
        Assert.Equal(0, target.seDisableMove);
    }

    [Fact]
    public void Status_effect_units_apply_their_change_and_revert_it()
    {
        (eStatusEffectUnit Type, int Amount, int Value, Func<CharacterAi, int> Reads, int Expected)[] cases =
        [
            (eStatusEffectUnit.RandomValue, 0, (int)eStat.Dex, actor => actor.GetStat(eStat.Dex), 42),
            (eStatusEffectUnit.ExtraDmgToCondition, 30, (int)eStatusEffectType.Stun, actor => actor.extraDamageByCharCondition.GetValueOrDefault(eStatusEffectType.Stun), 30),
            (eStatusEffectUnit.ExtraDmgToCondition, 30, 13, actor => actor.extraDamageByCharCondition.Count, 0),
            (eStatusEffectUnit.DmgShieldPer, 20, 0, actor => actor.dmgShieldPer, 20),
            (eStatusEffectUnit.DisableBattleTarget, 0, 0, actor => actor.disableBattleTarget ? 1 : 0, 1),
            (eStatusEffectUnit.Confusion, 0, -8, actor => actor.GetConfusionSight(), 8),
            (eStatusEffectUnit.DisableAttack, 0, 0, actor => actor.CanNormalAttack(0) ? 0 : 1, 1),
            (eStatusEffectUnit.DisableSkill, 0, 0, actor => actor.CanSkill() ? 0 : 1, 1),
            (eStatusEffectUnit.ProvokeTargetNumber, 1, 0, actor => actor.provokeTargetzId, x.zId),
        ];
        // Each case gets a new actor, so no effect leaks into the next. The type is part of both
        // compared tuples only to name the failing case.
        foreach (var (type, amount, value, reads, expected) in cases)
        {
            var actor = Actors.Make();
            var unit = Actors.Unit(type, amount, value);
            // `RandomValue` takes its amount from here, not from the unit, whose amount is 0 in
            // that case.
            var effect = new CharStatusEffect { attacker = x, attackerzId = x.zId, randomValue = 42 };
            actor.AdaptStatusEffectUnit(isAdd: true, unit, effect);
            Assert.Equal((type, expected), (type, reads(actor)));
            actor.AdaptStatusEffectUnit(isAdd: false, unit, effect);
            // The second removal has no matching application. For the types checked below, the
            // reading must still be 0 and not drop under it.
            actor.AdaptStatusEffectUnit(isAdd: false, unit, effect);
            if (type is not (eStatusEffectUnit.RandomValue or eStatusEffectUnit.ExtraDmgToCondition))
                Assert.Equal((type, 0), (type, reads(actor)));
        }
    }

    [Fact]
    public void Fights_allocate_nothing_after_a_warm_up()
    {
        var monster = Actors.Make(eRelationship.Monster);
        var stun = Actors.Effect(1, 5, 1, StatusEffectOverlapType.PerCharacter, Actors.Unit(eStatusEffectUnit.DisableMove), Strength(3));
        var effect = new CharStatusEffect { statusEffectId = 1, attackerzId = x.zId, attacker = x };
        self.SetWeaponAttackInfo(false);
        long before = 0;
        // The first 1000 rounds let collections grow and one-time setup finish, and the last 100
        // are measured. Objects the loop needs are created before it, since any allocation inside
        // would be counted.
        for (var round = 0; round < 1100; round++)
        {
            if (round == 1000)
                before = GC.GetAllocatedBytesForCurrentThread();
            // The same effect object is reused in each round, so the flag left by the last removal
            // has to be cleared before it is applied again.
            effect.DeleteFlag = eStatusEffectDeleteFlag.None;
            self.ApplyStatusEffect(x, stun, 0, 1, effect);
            self.UpdateDuration(0.1f);
            self.RemoveCharStatusEffect(1, IsRemoveList: true, eStatusEffectDeleteFlag.Delete);
            SkillHelper.CheckTargetFilter(eTargetFilter.Enemy, self, monster, isGuildFriendly: true, (HashSet<long>?)null, allianceGuildIDs: null);
            self.IsTargetInRange(monster, 3, checkMargin: true);
            self.DecideNormalAttackType(round);
            self.SetAttackRate(round);
            _ = self.SimulDmg() + self.CalcDef(eCreatureType.Beast) + self.CalcHitRate();
        }
        Assert.Equal(0, GC.GetAllocatedBytesForCurrentThread() - before);
    }
}
