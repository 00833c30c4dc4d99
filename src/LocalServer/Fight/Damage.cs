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
            long damage = Stat.CalcDmg(offence.characterStat, attacker.Row, random) + AgainstRace(offence, victim.Row.Base!.creatureType);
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

    static int AgainstRace(CharacterAi attacker, eCreatureType race) => attacker.GetStat(eStat.RaceDmgDefault) + race switch
    {
        eCreatureType.Chaos => attacker.GetStat(eStat.RaceDmgChaos),
        eCreatureType.Humanoid => attacker.GetStat(eStat.RaceDmgHuman),
        eCreatureType.Beast => attacker.GetStat(eStat.RaceDmgBeast),
        eCreatureType.HalfBeast => attacker.GetStat(eStat.RaceDmgHalfBeast),
        _ => 0,
    };
}
