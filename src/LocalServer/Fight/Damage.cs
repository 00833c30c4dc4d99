using VYRShareLib;

namespace LocalServer;

/// <summary>The dice of a fight.</summary>
static class Damage
{
    /// <summary>So many times as much does a point of aim count as one of dodging.</summary>
    const int AimWeight = 10;

    /// <summary>The defence that halves a blow.</summary>
    const int HalvingDefence = 100;

    /// <summary>
    /// Among players armour keeps one part in so many of its defence. With all of it the warrior beats everyone, and two of them outlast each other for
    /// as long as they have potions.
    /// </summary>
    const int DuelArmourParts = 3;

    /// <summary>Tenths of a second for which a shock stops its victim.</summary>
    const byte ShockTenths = 5;

    public static ActionResult OfBlow(Actor attacker, Actor victim, eActionType attack) =>
        Roll(attacker, victim, new ActionResult { type = eActionResultType.NormalAttack, skillUnitId = (int)attack }, 0, 100, 0);

    public static ActionResult OfSkill(Actor attacker, Actor victim, SkillUnit unit) =>
        Roll(attacker, victim, new ActionResult { type = eActionResultType.SkillDamage, skillUnitId = unit.id }, unit.funcParam, unit.funcParam2, unit.criticalRate);

    static ActionResult Roll(Actor attacker, Actor victim, ActionResult result, int bonus, int percent, int criticalBonus)
    {
        var random = attacker.Server.Random;
        var offence = attacker.Ai;
        var defence = victim.Ai;
        var isDuel = attacker.Player is not null && victim.Player is not null;
        result.actorZID = attacker.Id;
        var dodge = Math.Max(0, defence.CalcDodgeRate());
        if (random.Next(dodge + AimWeight * Math.Max(1, offence.CalcHitRate())) < dodge)
        {
            result.type = eActionResultType.Miss;
        }
        else
        {
            long damage = Stat.CalcDmg(offence.characterStat, attacker.Row, random) + AgainstRace(attacker, victim.Row.Base!.creatureType)
                + (isDuel ? offence.GetStat(eStat.PVPDmg) : 0);
            damage = bonus + damage * percent / 100;
            result.isCri = random.Next(100) < offence.CalcCriRate() + criticalBonus - defence.CalcCriDodRate();
            if (result.isCri)
                damage += Math.Max(0, offence.CalcCriDmg() - defence.CalcCriDef());
            var armour = defence.CalcDef(attacker.Row.Base!.creatureType);
            var guard = isDuel ? armour / DuelArmourParts + defence.GetStat(eStat.PVPDef) : armour;
            damage = damage * HalvingDefence / (HalvingDefence + Math.Max(0, guard));
            damage += offence.GetStat(eStat.ArmorPierceDmg) - defence.GetStat(eStat.ReduceDmg) - (result.type == eActionResultType.SkillDamage ? defence.CalcSkillReduce() : 0);
            result.amount = (int)Math.Clamp(damage * (100 - defence.dmgShieldPer) / 100, 1, int.MaxValue);
            var shock = offence.GetStat(eStat.ShockDmg) - defence.GetStat(eStat.ShockDef);
            if (shock > 0 && random.Next(100) < shock)
                result.shockTime = ShockTenths;
        }
        attacker.Server.Fight.OnRolled(attacker, victim, result);
        return result;
    }

    static int AgainstRace(Actor attacker, eCreatureType race)
    {
        eStat? bane = race switch
        {
            eCreatureType.Chaos => eStat.RaceDmgChaos,
            eCreatureType.Humanoid => eStat.RaceDmgHuman,
            eCreatureType.Beast => eStat.RaceDmgBeast,
            eCreatureType.HalfBeast => eStat.RaceDmgHalfBeast,
            _ => null,
        };
        return attacker.Ai.GetStat(eStat.RaceDmgDefault) + (bane is { } stat ? attacker.Ai.GetStat(stat) + Bullets.DamageAgainst(attacker, stat) : 0);
    }
}
