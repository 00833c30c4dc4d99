using VYRShareLib;

namespace VYRClient;

/// <summary>A stat of the player's character, with the growth points that are not applied yet.</summary>
public class CardCharacterStat : CardStat
{
    public const string LableValueUIEventKey = "lbl_value";

    public PopupCharacterStatusUp.stStatusUp statUp
    {
        get;
        set
        {
            field = value;
            SetData();
        }
    }

    public override void Refresh()
    {
        if (Object.ActiveInHierarchy)
            SetData();
    }

    public void SetData()
    {
        if (ZonePlayer.OwnCharacter is not { } own)
            return;
        var ai = own.GetCharacterAi();
        var stats = new Stat();
        var stat = statUp.statId;
        ai.CopyStat(ref stats);
        // The values of HpMax and AtkSpeedPer come from the server, all others are calculated.
        var now = stat switch
        {
            eStat.HpMax => ai.GetMaxHP(),
            eStat.AtkSpeedPer => ai.GetAttackRatePer(),
            _ => ValueOf(stat, ai, stats),
        };
        var potionPercentNow = stats.GetStat(eStat.PotionRegenPer); // not used by RefreshSlot
        var shown = now;
        if (UIManager.Find<PopupCharacterStatusUp>() is { } popupStatusUp && popupStatusUp.GetStatUpList().Count > 0)
        {
            popupStatusUp.GetPlusStat(stats); // adds the points that are not applied yet
            shown = ValueOf(stat, ai, stats);
        }
        var potionPercentShown = stats.GetStat(eStat.PotionRegenPer);
        RefreshSlot(stat, now, shown, potionPercentNow, potionPercentShown);
    }

    /// <param name="value1">the current value</param>
    /// <param name="value2">the value to show, including the points that are not applied yet</param>
    /// <param name="value1_2">not used</param>
    /// <param name="value2_2">the percentage that <see cref="eStat.PotionRegen"/> shows behind its value</param>
    public void RefreshSlot(eStat stat, float value1, float value2, float value1_2, float value2_2)
    {
        var willRise = value1 < value2;
        var shownPercent = value2_2;
        SetVisible("obj_stat_on", stat != eStat.None && willRise);
        SetVisible("obj_stat_basic", stat != eStat.None && !willRise);
        var value = stat == eStat.PotionRegen ? $"{value2}(+{shownPercent})" : CharacterUtil.GetStatValue(stat, value2);
        SetLabel("lbl_name", CharacterUtil.GetStatName(stat));
        SetLabel("lbl_name_on", CharacterUtil.GetStatName(stat));
        SetLabel(LableValueUIEventKey, value);
        SetLabel("lbl_value_on", value);
    }

    /// <summary>Returns a stat's final value, including what other stats add to it.</summary>
    static int ValueOf(eStat stat, CharacterAi ai, Stat stats) => stat switch
    {
        eStat.Dmg => ai.SimulDmg(stats),
        eStat.Def => ai.SimulDef(eCreatureType.None, stats),
        eStat.CriDef => ai.SimulCriDef(stats),
        eStat.CriDmg => ai.SimulCriDmg(stats),
        eStat.CriRate => ai.SimulCriRate(stats),
        eStat.CriDodRate => ai.SimulCriDodRate(stats),
        eStat.DropRateBonusPer => ai.SimulDropRate(stats),
        eStat.HpMax => ai.SimulMaxHP(stats),
        eStat.HPRegen => ai.SimulHPRegen(stats),
        eStat.HitRate => ai.SimulHitRate(stats),
        eStat.DodRate => ai.SimulDodgeRate(stats),
        eStat.ReduceSkillDmg => ai.SimulSkillReduce(stats),
        eStat.AtkRange => (ai.GetCharacterStatData()?.Range ?? 0) + stats.GetStat(stat),
        _ => stats.GetStat(stat),
    };
}
