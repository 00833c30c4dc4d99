/*
 * Turns a character stat into display text: GetStatValue formats the number and GetStatName looks
 * up the label. GetStatValue asks IsPercent which stats are percentages, then picks one of three
 * formats. GetStatName maps the stat to a text key for Localization.Get, and a stat missing from
 * its switch passes null as the key. The methods keep no state, so they can be called in any
 * order.
 */
using Engine;
using VYRShareLib;

namespace VYRClient;

/// <summary>Names and icons of characters and their stats.</summary>
public static partial class CharacterUtil
{
    /// <summary>Formats a stat: "12%" for a percent stat, "12.3%" for any value with decimals, "350" for others.</summary>
    public static string GetStatValue(eStat stat, double value)
    {
        // The cast drops decimals instead of rounding, so a CriRate of 12.9 gives "12%".
        // MoveSpeedPer is left out to keep one decimal: 12.34 goes on to the next branch, where
        // 123 / 10f gives "12.3%".
        if (IsPercent(stat) && stat != eStat.MoveSpeedPer)
            return FormattableString.Invariant($"{(int)value}%");
        // Any value with decimals gets a percent sign.
        if (value != Math.Truncate(value))
            return FormattableString.Invariant($"{(int)(value * 10) / 10f}%");
        // Values without decimals get here, so IsPercent can only be true for MoveSpeedPer: 12
        // gives "12%", while a Str of 350 gives "350".
        return FormattableString.Invariant($"{value}{(IsPercent(stat) ? "%" : "")}");
    }

    /// <summary>
    /// The two ranges compare the numeric values of eStat, so a member numbered between ImmuneBleed
    /// and ImmuneHold, or between DecreaseBleed and DecreaseHold, counts as a percentage too. The
    /// suffix Per does not decide: CriRate is listed and DefPer is not.
    /// </summary>
    public static bool IsPercent(eStat stat) =>
        stat is eStat.CriRate or eStat.CriDodRate or eStat.DmgPer or eStat.AtkSpeedPer or eStat.MoveSpeedPer
            or eStat.PotionRegenPer or (>= eStat.ImmuneBleed and <= eStat.ImmuneHold)
            or (>= eStat.DecreaseBleed and <= eStat.DecreaseHold) or eStat.DropRateBonusPer or eStat.ExpBonusPer or eStat.GoldBonusPer;

    /// <summary>Returns the stat's name in the player's language; null for a stat without a display name.</summary>
    public static string? GetStatName(eStat statId) => Localization.Get(statId switch
    {
        eStat.Str => "UISTR",
        eStat.Dex => "UIDEX",
        eStat.Con => "UICON",
        eStat.Int => "UIINT",
        eStat.Luk => "UILUK",
        eStat.HitRate => "UIHitRate",
        eStat.HitRatePer => "UIHitRatePer",
        eStat.CriRate => "UICriticalRate",
        eStat.CriRatePer => "UICriticalRatePer",
        eStat.CriDodRate => "UICriticalDodgeRate",
        eStat.DodRate => "UIDodge",
        eStat.DodRatePer => "UIDodgePer",
        eStat.Dmg => "UIDamage",
        eStat.DmgPer => "UIDamagePer",
        eStat.CriDmg => "UICriticalDamage",
        eStat.PVPDmg => "UIStatPVPAtk",
        eStat.ArmorPierceDmg => "UIarmorPierceDmg",
        eStat.Def => "UIDefense",
        eStat.DefPer => "UIDefPer",
        eStat.CriDef => "UICriticalDefense",
        eStat.PVPDef => "UIStatPVPDef",
        eStat.MoveSpeedPer => "UIMoveRate",
        eStat.ShockDmg => "UIshockDmg",
        eStat.ShockDef => "UIshockDef",
        eStat.ReduceDmg => "UIReduceDmg",
        eStat.ReduceSkillDmg => "UIReduceSkill",
        eStat.HpMax => "UIHP",
        eStat.HPMaxPer => "UIHPMaxPer",
        eStat.HPRegen => "UIStatHPRecovery",
        eStat.ImmuneBleed => "UIimmuneBleed",
        eStat.ImmunePoison => "UIimmunePoison",
        eStat.ImmuneBurn => "UIimmuneBurn",
        eStat.ImmuneStun => "UIimmuneStun",
        eStat.ImmuneHold => "UIimmuneHold",
        eStat.DecreaseBleed => "UIdecreaseBleed",
        eStat.DecreasePoison => "UIdecreasePoison",
        eStat.DecreaseBurn => "UIdecreaseBurn",
        eStat.DecreaseStun => "UIdecreaseStun",
        eStat.DecreaseHold => "UIdecreaseHold",
        eStat.AtkRange => "UIAttackRange",
        eStat.AtkSpeedPer => "UIAttackSpeedPer",
        eStat.DropRateBonusPer => "UIStatDrop",
        eStat.ExpBonusPer => "UIStatExp",
        eStat.GoldBonusPer => "UIStatGold",
        eStat.EnchantRatePer => "UIStatEnchant",
        eStat.PotionRegen => "UIStatPotion",
        eStat.PotionRegenPer => "UIStatPotionRegenPer",
        _ => null,
    });
}
