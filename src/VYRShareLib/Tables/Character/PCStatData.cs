/*
 * Carries one row of base stats as plain columns and converts it to a Stat object on demand.
 * GetStat builds the object through InitStat at the first call and returns the cached one after
 * that. A later change to a column therefore shows only once InitStat has run again.
 */
namespace VYRShareLib;

/// <summary>Base stats of a player class at a level.</summary>
[TableRecord]
public partial class PCStatData
{
    [Index(0)] public virtual int Lv { get; set; }
    [Index(1)] public virtual eCharacterClassType characterClass { get; set; }
    [Index(2)] public virtual int STR { get; set; }
    [Index(3)] public virtual int DEX { get; set; }
    [Index(4)] public virtual int INT { get; set; }
    [Index(5)] public virtual int CON { get; set; }
    [Index(6)] public virtual int LUK { get; set; }
    [Index(7)] public virtual int dmg { get; set; }
    [Index(8)] public virtual int hitRate { get; set; }
    [Index(9)] public virtual int def { get; set; }
    [Index(10)] public virtual int dodRate { get; set; }
    [Index(11)] public virtual int HP { get; set; }
    [Index(12)] public virtual int skillReduce { get; set; }
    [Index(13)] public virtual int HPRegen { get; set; }
    [Index(14)] public virtual int criRate { get; set; }
    [Index(15)] public virtual int criDmg { get; set; }
    [Index(16)] public virtual int criDodRate { get; set; }
    [Index(17)] public virtual int criDef { get; set; }

    /// <summary>
    /// Null until InitStat has run for this row.
    /// </summary>
    Stat? _stat;

    /// <summary>Returns the row's stats. All callers share the object, so never change it: add it to another one.</summary>
    public Stat GetStat() => _stat ?? InitStat();

    /// <summary>
    /// Builds a new object at each call and replaces the cached one. Code that still holds the
    /// earlier object keeps the earlier values.
    /// </summary>
    public Stat InitStat()
    {
        var stat = new Stat();
        stat.SetStat(eStat.Str, STR);
        stat.SetStat(eStat.Dex, DEX);
        stat.SetStat(eStat.Int, INT);
        stat.SetStat(eStat.Con, CON);
        stat.SetStat(eStat.Luk, LUK);
        stat.SetStat(eStat.Dmg, dmg);
        stat.SetStat(eStat.HitRate, hitRate);
        stat.SetStat(eStat.Def, def);
        stat.SetStat(eStat.DodRate, dodRate);
        // The column names differ from the stats here: HP fills HpMax, and skillReduce below fills
        // ReduceSkillDmg. A new stat column needs its own line in this list, or GetStat leaves it
        // out.
        stat.SetStat(eStat.HpMax, HP);
        stat.SetStat(eStat.ReduceSkillDmg, skillReduce);
        stat.SetStat(eStat.HPRegen, HPRegen);
        stat.SetStat(eStat.CriRate, criRate);
        stat.SetStat(eStat.CriDmg, criDmg);
        stat.SetStat(eStat.CriDodRate, criDodRate);
        stat.SetStat(eStat.CriDef, criDef);
        // Assigned last, so that GetStat does not hand out an object with only some of its stats
        // set.
        _stat = stat;
        return stat;
    }
}
