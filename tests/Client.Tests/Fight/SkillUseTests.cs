using System.Numerics;
using LocalServer;
using VYRShareLib;

namespace ClientTests;

public class SkillUseTests : FightTest
{
    [Theory]
    [InlineData(1)]
    [InlineData(2)]
    [InlineData(3)]
    [InlineData(4)]
    public void Every_skill_of_a_class_has_the_effects_of_its_table_row(int characterId)
    {
        var alice = Fighter(characterId: characterId, level: 60);
        foreach (var skillId in Enumerable.Range(characterId * 100 + 1, 11))
        {
            var skill = ServerTables.All.GetSkillData(skillId, 1)!;
            if (skill.skillType == eSkillType.Passive)
                CheckPassive(alice, skill);
            else
                CheckActive(alice, skill);
        }
    }

    void CheckPassive(ScriptedClient alice, SkillSequence skill)
    {
        foreach (var (stat, amount) in skill.units[0].statusEffect!.stat)
        {
            var with = alice.Actor.Ai.GetStat(stat);
            Servers.Run(() => SkillBook.SetLevel(alice.Player, skill.id, 0));
            Assert.Equal(with - amount, alice.Actor.Ai.GetStat(stat));
            Servers.Run(() => SkillBook.SetLevel(alice.Player, skill.id, 1));
        }
    }

    void CheckActive(ScriptedClient alice, SkillSequence skill)
    {
        Servers.Run(() => SkillBook.SetLevel(alice.Player, skill.id, 1));
        Assert.Equal(eCommonResult.Success, alice.Ask<SC_SkillSlotChange>(new CS_SkillSlotChange { slotId = (byte)skill.skillSlot, skillId = skill.id }).result);
        var foe = Dummy(alice, skill.IsMoveingSkill ? 7 : 2);
        var neighbour = Dummy(alice, skill.IsMoveingSkill ? 7.3f : 2.3f);
        var far = Dummy(alice, -25);
        var unit = skill.units[0];
        var target = skill.IsSelfCast ? alice.Actor : foe;
        var request = Cast(alice, skill.id, target);
        if (skill.IsMoveingSkill)
            request.command.pos2 = new VYRVector(foe.Position - Vector3.UnitX, 90, 0);
        Servers.Run(() => alice.Actor.Ai.SetCurrentHP(alice.Actor.Record.maxHP / 2));
        alice.Received.Clear();
        alice.Send(request);
        Pass(1.6);

        Assert.Empty(alice.Received.OfType<SC_BattleCommand>());
        Assert.Contains(alice.Sections.SelectMany(told => told.battlePackageList), action => (action.type, action.skillId) == (eActionType.SkillApply, skill.id));
        Assert.True(Vector3.Distance((Vector3)request.command.pos2, alice.Actor.Position) < 0.01f);
        var results = ResultsOn(alice, target).FindAll(result => result.skillUnitId == unit.id);
        if (unit.IsAttackSkill)
            Assert.True(results is [{ type: eActionResultType.SkillDamage } hit] && hit.amount > unit.funcParam, $"{skill.name} does no damage");
        if (unit.funcType == eSkillFuncType.HpDiff)
            Assert.Equal((eActionResultType.SkillHeal, unit.funcParam), (results.Single().type, results[0].amount));
        var isArea = !skill.IsSelfCast && unit.scopeType != eSkillScopeType.Single;
        Assert.True((isArea, false) == (neighbour.Ai.IsBattle(), far.Ai.IsBattle()), $"{skill.name} covers other ground");

        Pass(60);
        var effects = alice.UpdatesOf(unit.targetFilter == eTargetFilter.Enemy ? foe : alice.Actor).SelectMany(update => update.listStatusEffect).ToList();
        if (unit.statusEffect is { } effect)
        {
            Assert.Equal([(effect.id, false), (effect.id, true)], effects.Select(told => (told.statusEffectId, told.IsDeleted())));
            Assert.Equal(effect.hasDOT ? effect.duration / 3000 : 0,
                ResultsOn(alice, foe).Count(result => (result.type, result.amount) == (eActionResultType.DOT, effect.dotDmg)));
        }
        Servers.Run(() => Array.ForEach([foe, neighbour, far], slime => alice.Player.Zone.Remove(slime)));
    }

    [Fact]
    public void A_burn_that_is_renewed_before_it_hurts_keeps_its_next_tick()
    {
        const int burn = 40151, casts = 10;
        var alice = Fighter();
        var foe = Dummy(alice, 2);
        for (var i = 0; i < casts; i++)
        {
            Servers.Run(() => StatusEffects.Apply(foe, burn, alice.Actor));
            Pass(2.5);
        }
        Assert.Equal(8, ResultsOn(alice, foe).Count(static result => result.type == eActionResultType.DOT));
    }

    /// <summary>Spawns a slime that cannot attack, is always hit and survives.</summary>
    Actor Dummy(ScriptedClient beside, float east)
    {
        var slime = Spawn(beside, Slime, east);
        NeverMiss(slime);
        Servers.Run(() =>
        {
            slime.Ai.seDisableAttack++;
            slime.Record.maxHP = 1_000_000;
            slime.Record.currentHP = 1_000_000;
        });
        return slime;
    }

    /// <summary>Healing Light restores the amount in its table row. All other skills scale with the caster's stats.</summary>
    [Fact]
    public void Each_level_of_Healing_Light_restores_a_larger_fraction_of_health()
    {
        const int healingLight = 404;
        var levels = ServerTables.All.loaderSkillGroup.GetUserDefaultSkillGroup(4).Where(row => row.skillId == healingLight);
        var shares = levels.Select(row => ServerTables.All.GetSkillData(healingLight, row.skillLv)!.units[0].funcParam
            / (double)ServerTables.All.GetPCStatData((short)row.requireLv, eCharacterClassType.Melee).HP).ToList();
        Assert.Equal((5, true), (shares.Count, shares.SequenceEqual(shares.Order())));
    }

    [Fact]
    public void The_keepType_of_a_status_effect_decides_whether_it_outlasts_death_and_sessions()
    {
        var rows = ServerTables.All.loaderStatusEffect.GetStatusEffectDict()!.Values.Where(row => row.duration > 5000).ToList();
        var lasting = rows.First(row => row.keepType == 7);
        var fleeting = rows.First(row => row is { keepType: 0, isBuff: true });
        var alice = Fighter();
        Servers.Run(() => Array.ForEach([lasting, fleeting], row => StatusEffects.Apply(alice.Actor, row.id)));
        Pass(2);
        Servers.Run(() => Servers.Game.Fight.Slay(alice.Actor, killer: null));
        Assert.Equal([lasting.id], alice.Actor.Ai.GetStatusEffectList().Select(effect => effect.statusEffectId));
        alice.Cut();
        Restart();
        var kept = Assert.Single(EnterZone("Alice").Actor.Ai.GetStatusEffectList());
        Assert.Equal(lasting.duration * 0.001f - 2, kept.timeDuration, 0.2f);
    }
}
