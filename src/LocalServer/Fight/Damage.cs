/*
 * Rolls the outcome of one attack into an ActionResult and leaves the victim's HP alone;
 * Fight.ApplyHit takes the amount off later. Both public methods lead to Roll, which decides on a
 * dodge first and works out damage only for a hit. Handlers of Fight.Rolled then see the result,
 * misses included, and may change it before the caller gets it.
 */
using VYRShareLib;

namespace LocalServer;

/// <summary>Rolls whether attacks hit, and their damage.</summary>
static class Damage
{
    /// <summary>How many points of dodge rate weigh as much as one point of hit rate.</summary>
    const int HitRateWeight = 10;

    /// <summary>The defence that halves the damage.</summary>
    const int HalvingDefence = 100;

    /// <summary>Divisor of armour in fights between players. With 1, warriors won nearly all test duels.</summary>
    const int DuelDefenceDivisor = 3;

    /// <summary>Tenths of a second for which a shock stops its victim.</summary>
    const byte ShockTenths = 5;

    public static ActionResult RollNormalAttack(Actor attacker, Actor victim, eActionType attack) =>
        Roll(attacker, victim, new ActionResult { type = eActionResultType.NormalAttack, skillUnitId = (int)attack }, bonus: 0, percent: 100, criticalBonus: 0);

    /// <summary>
    /// The unit's funcParam is flat damage and its funcParam2 a percentage of the attacker's own
    /// damage.
    /// </summary>
    public static ActionResult RollSkill(Actor attacker, Actor victim, SkillUnit unit)
    {
        var result = new ActionResult { type = eActionResultType.SkillDamage, skillUnitId = unit.id };
        return Roll(attacker, victim, result, bonus: unit.funcParam, percent: unit.funcParam2, unit.criticalRate);
    }

    static ActionResult Roll(Actor attacker, Actor victim, ActionResult result, int bonus, int percent, int criticalBonus)
    {
        result.actorZID = attacker.Id;
        var isDodged = RollDodge(attacker, victim);
        if (isDodged)
            result.type = eActionResultType.Miss;
        else
            RollHit(attacker, victim, result, bonus, percent, criticalBonus);
        attacker.Server.Fight.OnRolled(attacker, victim, result);
        return result;
    }

    /// <summary>
    /// Dodge 100 against hit rate 50 gives 100 chances in 600. The minimum hit rate of 1 keeps the
    /// random range above zero, and a dodge of 0 or less never dodges.
    /// </summary>
    static bool RollDodge(Actor attacker, Actor victim)
    {
        var dodge = Math.Max(0, victim.Ai.CalcDodgeRate());
        var hit = HitRateWeight * Math.Max(1, attacker.Ai.CalcHitRate());
        return attacker.Server.Random.Next(dodge + hit) < dodge;
    }

    static void RollHit(Actor attacker, Actor victim, ActionResult result, int bonus, int percent, int criticalBonus)
    {
        var random = attacker.Server.Random;
        var offence = attacker.Ai;
        var defence = victim.Ai;
        var isDuel = attacker.Player is not null && victim.Player is not null;

        long damage = Stat.CalcDmg(offence.characterStat, attacker.Row, random) + DamageAgainstRace(attacker, victim.Row.Base!.creatureType);
        if (isDuel)
            damage += offence.GetStat(eStat.PVPDmg);
        // The percentage scales race and duel damage too, but not the bonus: 200 damage at 150
        // percent with bonus 30 gives 330.
        damage = bonus + damage * percent / 100;

        // Also decides how a killed victim dies, because ApplyHit passes isCri to Slay as
        // isThrown.
        result.isCri = random.Next(100) < offence.CalcCriRate() + criticalBonus - defence.CalcCriDodRate();
        if (result.isCri)
            damage += Math.Max(0, offence.CalcCriDmg() - defence.CalcCriDef());

        var armour = defence.CalcDef(attacker.Row.Base!.creatureType);
        if (isDuel)
            armour = armour / DuelDefenceDivisor + defence.GetStat(eStat.PVPDef);
        // Armour 100 leaves 1/2 of the damage and 300 leaves 1/4; negative armour counts as 0.
        // Stats added below this line bypass armour.
        damage = damage * HalvingDefence / (HalvingDefence + Math.Max(0, armour));

        damage += offence.GetStat(eStat.ArmorPierceDmg) - defence.GetStat(eStat.ReduceDmg);
        if (result.type == eActionResultType.SkillDamage)
            damage -= defence.CalcSkillReduce();
        // A hit deals at least 1, even if reductions made the damage negative or the shield
        // reaches 100 percent.
        result.amount = (int)Math.Clamp(damage * (100 - defence.dmgShieldPer) / 100, 1, int.MaxValue);

        var shockChance = offence.GetStat(eStat.ShockDmg) - defence.GetStat(eStat.ShockDef);
        var isShocked = shockChance > 0 && random.Next(100) < shockChance;
        if (isShocked)
            result.shockTime = ShockTenths;
    }

    /// <summary>
    /// Races outside the switch get only the default bonus, and bullets add nothing against them.
    /// </summary>
    static int DamageAgainstRace(Actor attacker, eCreatureType race)
    {
        eStat? raceStat = race switch
        {
            eCreatureType.Chaos => eStat.RaceDmgChaos,
            eCreatureType.Humanoid => eStat.RaceDmgHuman,
            eCreatureType.Beast => eStat.RaceDmgBeast,
            eCreatureType.HalfBeast => eStat.RaceDmgHalfBeast,
            _ => null,
        };
        var damage = attacker.Ai.GetStat(eStat.RaceDmgDefault);
        if (raceStat is { } stat)
            damage += attacker.Ai.GetStat(stat) + Bullets.DamageAgainst(attacker, stat);
        return damage;
    }
}
