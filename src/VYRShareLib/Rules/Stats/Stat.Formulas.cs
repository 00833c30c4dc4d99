/*
 * Turns the values stored in a Stat into final combat numbers. InitBattleStat fills the store from
 * a BattleData, and the static Calc methods then read it through GetStat and keep no result, so
 * they have to be called again after a stat changes. Most add a stored stat to a share of another
 * stat, which Scaled works out from the type and factor that Constants supplies. Hit rate, dodge
 * rate, health, defence and damage also pass through CalcPer for a bonus in per cent.
 */
namespace VYRShareLib;

// Formulas for combat values. Client and servers must get the same integers: every product is calculated in single precision and truncated at once, so
// products must not be combined or reordered.
public partial class Stat
{
    /// <summary>Greatest drop rate bonus from the character's basic stats, in per cent.</summary>
    public const int MAX_DROPRATE_BY_STAT = 50;

    /// <summary>Sets the battle stats of a monster or NPC, including zeros.</summary>
    public void InitBattleStat(BattleData b)
    {
        // Each assignment overwrites, so a second call does not add up. Stats without a line here,
        // such as DefPer or DmgPer, keep their earlier values.
        var to = statDict;
        to[eStat.HitRate] = b.hitRate;
        to[eStat.DmgMin] = b.dmgMin;
        to[eStat.DmgMax] = b.dmgMax;
        to[eStat.DodRate] = b.dodRate;
        to[eStat.Def] = b.def;
        to[eStat.CriRate] = b.criRate;
        to[eStat.CriDmg] = b.criDmg;
        to[eStat.HPRegen] = b.HPRegen;
        to[eStat.HpMax] = b.HPMax;
        to[eStat.ShockDmg] = b.shockDmg;
        to[eStat.ShockDef] = b.shockDef;
        to[eStat.AtkSpeedPer] = b.atkSpdPer;
        to[eStat.ImmuneBleed] = b.immuneBleed;
        to[eStat.ImmunePoison] = b.immunePoison;
        to[eStat.ImmuneBurn] = b.immuneBurn;
        to[eStat.ImmuneStun] = b.immuneStun;
        to[eStat.ImmuneHold] = b.immuneHold;
        to[eStat.DecreaseBleed] = b.decreaseBleed;
        to[eStat.DecreasePoison] = b.decreasePoison;
        to[eStat.DecreaseBurn] = b.decreaseBurn;
        to[eStat.DecreaseStun] = b.decreaseStun;
        to[eStat.DecreaseHold] = b.decreaseHold;
        to[eStat.ArmorPierceDmg] = b.armorPierceDmg;
    }

    /// <summary>Returns <paramref name="ret"/> increased by the stat's per cent.</summary>
    public int CalcPer(eStat s, int ret) => Percent(ret, GetStat(s));

    /// <summary>
    /// HitRatePer raises both parts of the sum: 100 stored plus 30 scaled at 15 per cent gives 130
    /// + 19 = 149.
    /// </summary>
    public static int CalcHitRate(Stat stat, CharacterStatData data)
    {
        var k = Constants(data);
        return stat.CalcPer(eStat.HitRatePer, stat.GetStat(eStat.HitRate) + stat.Scaled(k.hitRateStat, k.hitRateStatConst));
    }

    public static int CalcDodgeRate(Stat stat, CharacterStatData data)
    {
        var k = Constants(data);
        return stat.CalcPer(eStat.DodRatePer, stat.GetStat(eStat.DodRate) + stat.Scaled(k.dodRateStat, k.dodRateStatConst));
    }

    public static int CalcMaxHP(Stat stat, CharacterStatData data)
    {
        var k = Constants(data);
        return stat.CalcPer(eStat.HPMaxPer, stat.GetStat(eStat.HpMax) + stat.Scaled(k.HPStat, k.HPStatConst));
    }

    /// <summary>
    /// Has no per cent step, so the sum is already the final value.
    /// </summary>
    public static int CalcCriRate(Stat stat, CharacterStatData data) =>
        stat.GetStat(eStat.CriRate) + stat.Scaled(Constants(data).criRateStat, Constants(data).criRateStatConst);

    public static int CalcCriDodRate(Stat stat, CharacterStatData data) =>
        stat.GetStat(eStat.CriDodRate) + stat.Scaled(Constants(data).criDodRateStat, Constants(data).criDodRateStatConst);

    public static int CalcCriDmg(Stat stat, CharacterStatData data) =>
        stat.GetStat(eStat.CriDmg) + stat.Scaled(Constants(data).criDmgStat, Constants(data).criDmgStatConst);

    public static int CalcCriDef(Stat stat, CharacterStatData data) =>
        stat.GetStat(eStat.CriDef) + stat.Scaled(Constants(data).criDefStat, Constants(data).criDefStatConst);

    public static int CalcSkillReduce(Stat stat, CharacterStatData data) =>
        stat.GetStat(eStat.ReduceSkillDmg) + stat.Scaled(Constants(data).skillReduceStat, Constants(data).skillReduceStatConst);

    public static int CalcHPRegen(Stat stat, CharacterStatData data) =>
        stat.GetStat(eStat.HPRegen) + stat.Scaled(Constants(data).HPRegenStat, Constants(data).HPRegenStatConst);

    /// <param name="data">Not used: potions work the same for all classes.</param>
    public static int CalcPotionRegen(Stat stat, CharacterStatData data) => stat.CalcPer(eStat.PotionRegenPer, stat.GetStat(eStat.PotionRegen));

    public static int CalcDropRate(Stat stat, CharacterStatData data)
    {
        var k = Constants(data);
        // The cap limits only the share from basic stats. DropRateBonusPer is added after it, so
        // the total can exceed the cap: a share of 70 and a bonus of 20 give 50 + 20 = 70.
        return Math.Min(stat.Scaled(k.dropRateBonusPerStat, k.dropRateBonusPerStatConst), MAX_DROPRATE_BY_STAT) + stat.GetStat(eStat.DropRateBonusPer);
    }

    /// <summary>
    /// Adds to the default the defence against the given race; a race without a case here gets the
    /// default alone.
    /// </summary>
    public static int CalcRaceDef(Stat stat, eCreatureType raceType) => stat.GetStat(eStat.RaceDefDefault) + raceType switch
    {
        eCreatureType.Chaos => stat.GetStat(eStat.RaceDefChaos),
        eCreatureType.Humanoid => stat.GetStat(eStat.RaceDefHuman),
        eCreatureType.Beast => stat.GetStat(eStat.RaceDefBeast),
        eCreatureType.HalfBeast => stat.GetStat(eStat.RaceDefHalfBeast),
        _ => 0,
    };

    public static int CalcDef(Stat stat, CharacterStatData data, eCreatureType attackRaceType)
    {
        var k = Constants(data);
        // Race defence is added after the per cent bonus and is not raised by it: 250 at 15 per
        // cent is 287, plus 15 race defence is 302.
        return stat.CalcPer(eStat.DefPer, stat.GetStat(eStat.Def) + stat.Scaled(k.defStat, k.defStatConst)) + CalcRaceDef(stat, attackRaceType);
    }

    /// <param name="random">Rolls between least and greatest weapon damage. If null, the average counts.</param>
    public static int CalcDmg(Stat stat, CharacterStatData data, Random? random)
    {
        var k = Constants(data);
        var min = stat.GetStat(eStat.DmgMin);
        var max = stat.GetStat(eStat.DmgMax);
        var total = stat.Scaled(k.dmgStat, k.dmgStatConst);
        if (random == null)
        {
            // Halves round up for positive damage: 10 and 15 average 12.5, which counts as 13.
            var average = (min + max) * 0.5f;
            total += stat.GetStat(eStat.Dmg) + (int)Math.Round(average, MidpointRounding.AwayFromZero);
        }
        else if (max < min)
        {
            // Adds neither the weapon's damage nor eStat.Dmg.
            VYRLog.Warn($"CalcDmg: DmgMin {min} is above DmgMax {max}");
        }
        else
        {
            // Next excludes its upper bound, so the + 1 makes the greatest damage possible. The
            // check above keeps reversed bounds away from Next, which throws on them.
            total += stat.GetStat(eStat.Dmg) + random.Next(min, max + 1);
        }
        return stat.CalcPer(eStat.DmgPer, total);
    }

    /// <summary>
    /// Data without its own constants falls back to the shared ones.
    /// </summary>
    static StatConstantData Constants(CharacterStatData data) => data.Constant ?? CharacterStatData.staticConst;

    /// <summary>
    /// The cast cuts towards zero: 15 * 0.5 gives 7, and -15 * 0.5 gives -7.
    /// </summary>
    int Scaled(eStat type, float factor) => (int)((float)GetStat(type) * factor);

    /// <summary>
    /// The product is formed as an int before the conversion, so it has to fit that range. Example:
    /// 250 at 15 per cent is 3750, then 37.5, cut to 37, giving 287.
    /// </summary>
    static int Percent(int value, int percent) => percent == 0 ? value : value + (int)((float)(value * percent) * 0.01f);
}
