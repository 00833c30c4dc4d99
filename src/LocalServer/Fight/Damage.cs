using VYRShareLib;

namespace LocalServer;

/// <summary>The dice of a fight.</summary>
static class Damage
{
    /// <summary>So many times as much does a point of aim count as one of dodging.</summary>
    const int AimWeight = 10;

    /// <summary>The defence that halves a blow.</summary>
    const int HalvingDefence = 100;

    public static ActionResult OfBlow(Actor attacker, Actor victim, eActionType attack) =>
        Roll(attacker, victim, new ActionResult { type = eActionResultType.NormalAttack, skillUnitId = (int)attack }, 0, 100, 0);

    public static ActionResult OfSkill(Actor attacker, Actor victim, SkillUnit unit) =>
        Roll(attacker, victim, new ActionResult { type = eActionResultType.SkillDamage, skillUnitId = unit.id }, unit.funcParam, unit.funcParam2, unit.criticalRate);

    static ActionResult Roll(Actor attacker, Actor victim, ActionResult result, int bonus, int percent, int criticalBonus)
    {
        var (random, offence, defence) = (attacker.Server.Random, attacker.Ai, victim.Ai);
        result.actorZID = attacker.Id;
        var dodge = Math.Max(0, defence.CalcDodgeRate());
        if (random.Next(dodge + AimWeight * Math.Max(1, offence.CalcHitRate())) < dodge)
        {
            result.type = eActionResultType.Miss;
        }
        else
        {
            long damage = Stat.CalcDmg(offence.characterStat, attacker.Row, random) + AgainstRace(attacker, victim.Row.Base!.creatureType);
            damage = bonus + damage * percent / 100;
            result.isCri = random.Next(100) < offence.CalcCriRate() + criticalBonus - defence.CalcCriDodRate();
            if (result.isCri) damage += Math.Max(0, offence.CalcCriDmg() - defence.CalcCriDef());
            damage = damage * HalvingDefence / (HalvingDefence + Math.Max(0, defence.CalcDef(attacker.Row.Base!.creatureType)));
            damage += offence.GetStat(eStat.ArmorPierceDmg) - (result.type == eActionResultType.SkillDamage ? defence.CalcSkillReduce() : 0);
            result.amount = (int)Math.Clamp(damage * (100 - defence.dmgShieldPer) / 100, 1, int.MaxValue);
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
