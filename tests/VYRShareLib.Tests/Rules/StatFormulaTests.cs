/*
 * Pins down the integer results of the `Stat` formulas, the spread of damage rolls and the change
 * flags an actor reports. `Bag` builds the stats and `Row` supplies the factor that links each
 * derived value to a base stat. The formula cases are computed while the theory data is built, so
 * the test method itself only compares two numbers. Expected values depend on the order of
 * rounding, so changing when a fraction is cut can break them.
 */
using VYRShareLib;

namespace VYRShareLibTests.Rules;

public class StatFormulaTests
{
    /// <summary>
    /// Shared by all tests of the class, and its `Constant` object is also handed to an actor
    /// below, so it must not be modified. Each pair names a base stat and its factor: 20 Luk at 0.1
    /// adds 2 to a critical rate of 10, giving 12.
    /// </summary>
    static readonly CharacterStatData Row = new()
    {
        Constant = new StatConstantData
        {
            hitRateStat = eStat.Dex, hitRateStatConst = 0.5f,
            dodRateStat = eStat.Dex, dodRateStatConst = 0.7f,
            HPStat = eStat.Con, HPStatConst = 1.1f,
            dmgStat = eStat.Str, dmgStatConst = 1.5f,
            defStat = eStat.Con, defStatConst = 0.3f,
            criRateStat = eStat.Luk, criRateStatConst = 0.1f,
            criDodRateStat = eStat.Luk, criDodRateStatConst = 0.2f,
            criDmgStat = eStat.Luk, criDmgStatConst = 0.3f,
            criDefStat = eStat.Luk, criDefStatConst = 0.4f,
            skillReduceStat = eStat.Int, skillReduceStatConst = 0.6f,
            HPRegenStat = eStat.Con, HPRegenStatConst = 0.25f,
            dropRateBonusPerStat = eStat.Luk, dropRateBonusPerStatConst = 1f,
        },
    };

    /// <summary>
    /// Stats that are not listed count as zero. With only `DmgMin` -3 the range is -3 to 0, its
    /// average is -1.5, and the blow becomes -2.
    /// </summary>
    static Stat Bag(params (eStat Type, int Value)[] stats)
    {
        var bag = new Stat();
        foreach (var (type, value) in stats)
            bag.AddStatUnit(type, value);
        return bag;
    }

    /// <summary>Formulas use single precision: in double precision the cases that name 6.9999 would give another number.</summary>
    public static TheoryData<string, int, int> Formulas => new()
    {
        { "half of the dexterity, then ten per cent", 126, Stat.CalcHitRate(Bag((eStat.HitRate, 100), (eStat.Dex, 30), (eStat.HitRatePer, 10)), Row) },
        { "10 x 0.7 is 7, not 6.9999", 7, Stat.CalcDodgeRate(Bag((eStat.Dex, 10)), Row) },
        { "7 per cent of 100 are 7, not 6.9999", 107, Stat.CalcDodgeRate(Bag((eStat.DodRate, 100), (eStat.DodRatePer, 7)), Row) },
        { "a loss is cut off towards zero", 10, Stat.CalcDodgeRate(Bag((eStat.DodRate, 10), (eStat.DodRatePer, -9)), Row) },
        { "the product wraps like the servers'", 107_050_327, Stat.CalcMaxHP(Bag((eStat.HpMax, 100_000_000), (eStat.HPMaxPer, 50)), Row) },
        { "per cent of critical hits are not applied", 12, Stat.CalcCriRate(Bag((eStat.CriRate, 10), (eStat.Luk, 20), (eStat.CriRatePer, 50)), Row) },
        { "critical dodge", 5, Stat.CalcCriDodRate(Bag((eStat.CriDodRate, 1), (eStat.Luk, 20)), Row) },
        { "critical damage", 7, Stat.CalcCriDmg(Bag((eStat.CriDmg, 1), (eStat.Luk, 20)), Row) },
        { "critical defence", 9, Stat.CalcCriDef(Bag((eStat.CriDef, 1), (eStat.Luk, 20)), Row) },
        { "skill reduction", 7, Stat.CalcSkillReduce(Bag((eStat.ReduceSkillDmg, 1), (eStat.Int, 10)), Row) },
        { "regeneration", 3, Stat.CalcHPRegen(Bag((eStat.HPRegen, 1), (eStat.Con, 11)), Row) },
        { "potions", 55, Stat.CalcPotionRegen(Bag((eStat.PotionRegen, 50), (eStat.PotionRegenPer, 10)), Row) },
        { "only what the stat gives is capped", 70, Stat.CalcDropRate(Bag((eStat.Luk, 80), (eStat.DropRateBonusPer, 20)), Row) },
        { "no race", 4, Stat.CalcRaceDef(Bag((eStat.RaceDefDefault, 4), (eStat.RaceDefBeast, 9)), eCreatureType.None) },
        { "defence against a race comes after the per cent", 129, Stat.CalcDef(Bag((eStat.Def, 100), (eStat.Con, 10), (eStat.DefPer, 13), (eStat.RaceDefDefault, 4), (eStat.RaceDefBeast, 9)), Row, eCreatureType.Beast) },
        { "the average blow, half away from zero", 15 + 2 + 12, Stat.CalcDmg(Bag((eStat.Str, 10), (eStat.Dmg, 2), (eStat.DmgMin, 10), (eStat.DmgMax, 13)), Row, random: null) },
        { "the same below zero", -2, Stat.CalcDmg(Bag((eStat.DmgMin, -3)), Row, random: null) },
        { "a range of one value", 33, Stat.CalcDmg(Bag((eStat.Str, 10), (eStat.Dmg, 7), (eStat.DmgMin, 8), (eStat.DmgMax, 8), (eStat.DmgPer, 10)), Row, new Random(1)) },
        { "a range upside down counts for nothing", 15, Stat.CalcDmg(Bag((eStat.Str, 10), (eStat.Dmg, 7), (eStat.DmgMin, 8), (eStat.DmgMax, 7)), Row, new Random(1)) },
    };

    /// <summary>
    /// The per cent part is cut separately before it is added. Hit rate: 100 + 30 x 0.5 = 115, ten
    /// per cent is 11.5, cut to 11, total 126. Maximum HP: 100,000,000 x 50 wraps in 32 bits to
    /// 705,032,704, and a hundredth of that is added. Defence: 103 + 13 = 116, then 4 + 9 for the
    /// race. Drop rate: 80 from Luk is capped at 50, then 20 is added. An average blow is 15 + 2 +
    /// 11.5, rounded to 29.
    /// </summary>
    [Theory]
    [MemberData(nameof(Formulas))]
    public void Stat_formulas_round_exactly_like_the_server(string rule, int expected, int actual) => Assert.True(expected == actual, $"{rule}: {expected} expected, {actual} found");

    [Fact]
    public void Damage_rolls_reach_both_ends_of_the_range()
    {
        // Without Str or `Dmg` the result is the bare roll, so the upper end 5 must be included in
        // the draw. The fixed seed makes the 100 rolls repeatable.
        var bag = Bag((eStat.DmgMin, 3), (eStat.DmgMax, 5));
        var random = new Random(7);
        Assert.Equal([3, 4, 5], Enumerable.Range(0, 100).Select(_ => Stat.CalcDmg(bag, Row, random)).Distinct().Order());
    }

    [Fact]
    public void Stat_changes_that_other_players_see_are_reported()
    {
        var actor = Actors.Make();
        // The factors are needed for the second change below: Con raises maximum HP only through
        // `HPStat`.
        actor.characterStatData!.Constant = Row.Constant;
        var told = new List<eDirtyFlag>();
        actor.characterStatHandler = told.Add;
        actor.AddStat(Bag((eStat.MoveSpeedPer, 5), (eStat.HpMax, 10)));
        actor.AddStat(Bag((eStat.Con, 1)));
        actor.AddStat(Bag((eStat.Str, 1)));
        actor.AddStat(null);
        // Four calls give two reports: both stats of the first bag arrive in one combined flag
        // value, while Str alone and a null bag report nothing.
        Assert.Equal([(eDirtyFlag)0x203, eDirtyFlag.MaxHP], told);
        // The printout and the copy show the 10 that was added to `HpMax`, without the share that
        // Con gives to the computed maximum.
        Assert.Contains("\neStat : HpMax 10", actor.PrintStat(out var labels, out var values, out var copy, out _));
        Assert.Equal((26, 26, 10), (labels.Length, values.Length, copy.GetStat(eStat.HpMax)));
    }
}
