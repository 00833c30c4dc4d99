/*
 * Builds a debugging text of a character's stats, calculated combat values and status effects.
 * PrintStat first collects pairs of label and value in one table, from which both arrays and the
 * start of the text are made, so a new row appears in all three. The nonzero entries of the copied
 * stats and the status effects follow in the text only as further lines. Labels bring their own
 * line breaks and tabs, because nothing is put between the pairs.
 */
using System.Text;

namespace VYRShareLib;

public partial class CharacterAi
{
    /// <summary>Returns stats and status effects as one text, for debugging.</summary>
    /// <param name="labels">Labels in the text, each for the value at the same index.</param>
    /// <param name="copy">Copy of the character's stats.</param>
    /// <param name="effects">Ids of the character's status effects.</param>
    public string PrintStat(out string[] labels, out int[] values, out Stat copy, out HashSet<int> effects)
    {
        (string Label, int Value)[] lines =
        [
            ("PrintStat ::: zId: ", zId),
            ("\n힘 ", GetStat(eStat.Str)),
            ("\t\t지능 ", GetStat(eStat.Int)),
            ("\n민첩 ", GetStat(eStat.Dex)),
            ("\t\t행운 ", GetStat(eStat.Luk)),
            ("\n체력 ", GetStat(eStat.Con)),
            ("\n공격력 ", SimulDmg()),
            ("\t\t방어력 ", CalcDef(eCreatureType.None)),
            ("\n공격속도 ", character.attackRatePer),
            ("\t\tHP ", character.maxHP),
            ("\n명중 ", CalcHitRate()),
            ("\t\t회피 ", CalcDodgeRate()),
            ("\n치명타 확률 ", CalcCriRate()),
            ("\t치명타 회피 확률 ", CalcCriDodRate()),
            ("\n치명타 공격 ", CalcCriDmg()),
            ("\t치명타 방어 ", CalcCriDef()),
            ("\n물약 회복량 증가", CalcPotionRegen()),
            ("\tHP회복력 ", CalcHPRegen()),
            ("\nPVP공격력 ", GetStat(eStat.PVPDmg)),
            ("\tPVP방어력 ", GetStat(eStat.PVPDef)),
            ("\n이동 속도 ", (int)character.moveSpeed),
            ("\t\t드랍율 증가 ", CalcDropRate()),
            ("\n경험치 획들량 증가 ", GetStat(eStat.ExpBonusPer)),
            ("\t골드 획득량 증가 ", GetStat(eStat.GoldBonusPer)),
            ("\nMaxHP ", character.maxHP),
            ("\tCurrHP ", character.currentHP),
        ];
        labels = [.. lines.Select(line => line.Label)];
        values = [.. lines.Select(line => line.Value)];
        copy = new Stat();
        // CopyStat adds to its target instead of replacing it, so it needs a fresh Stat to give a
        // true copy.
        CopyStat(ref copy);
        effects = [];

        var text = new StringBuilder();
        foreach (var (label, value) in lines)
            text.Append(label).Append(value);
        // Stats of 0 are left out of the text only; the copy is handed out unfiltered.
        foreach (var (type, value) in copy)
        {
            if (value != 0)
                text.Append("\neStat : ").Append(type).Append(' ').Append(value);
        }
        foreach (var effect in _statusEffectList)
        {
            // An effect without a table row is listed by its id alone. One that is present twice
            // gets two lines here but a single entry in the set.
            text.Append("\nEffect Id : ").Append(effect.statusEffectId).Append(' ').Append(effect.statusEffect?.desc);
            effects.Add(effect.statusEffectId);
        }
        return text.ToString();
    }
}
