/*
 * Reports status effects and skill levels whose parts, judged one by one, have no influence on
 * play. Add sorts the rows: the ids of units and steps that pass Changes go into two sets, while
 * effects and skills wait in lists with their places. FindMistakes then looks for owners without a
 * single part in those sets, so it must run after the last Add, since an owner may be read before
 * its parts.
 */
using VYRShareLib;

namespace Builder.Tables;

/// <summary>Finds skills and status effects that change nothing.</summary>
sealed class EffectCheck
{
    /// <summary>Id of the status effect that only serves as the emergency escape's cooldown.</summary>
    const int EscapeWait = 91;

    /// <summary>
    /// One passing row is enough for an id, even if other rows with the same id fail.
    /// </summary>
    readonly HashSet<int> _changingUnits = [], _changingSteps = [];
    readonly List<(StatusEffect Row, string Place)> _effects = [];
    readonly List<(SkillSequence Row, string Place)> _skills = [];

    public void Add(TableRows table)
    {
        for (var i = 0; i < table.Rows.Length; i++)
        {
            var place = table.PlaceOf(i);
            switch (table.Rows.GetValue(i))
            {
                case StatusEffectUnit unit when Changes(unit):
                    _changingUnits.Add(unit.id);
                    break;
                case SkillUnit step when Changes(step):
                    _changingSteps.Add(step.id);
                    break;
                case StatusEffect effect:
                    _effects.Add((effect, place));
                    break;
                case SkillSequence skill:
                    _skills.Add((skill, place));
                    break;
            }
        }
    }

    /// <summary>
    /// A type that is not listed counts as having no influence, so a new working type must be added
    /// here, or effects made only of it get reported. A stat bonus needs both an amount other than
    /// 0 and a value that is defined in eStat.
    /// </summary>
    static bool Changes(StatusEffectUnit unit) => unit.type switch
    {
        eStatusEffectUnit.StatAdd => unit.amount != 0 && Enum.IsDefined((eStat)unit.value),
        eStatusEffectUnit.DotDmg or eStatusEffectUnit.DmgShieldPer or eStatusEffectUnit.ExtraDmgToCondition => unit.amount != 0,
        eStatusEffectUnit.RandomValue or eStatusEffectUnit.DisableBattleTarget or eStatusEffectUnit.Confusion or eStatusEffectUnit.ProvokeTargetNumber
            or eStatusEffectUnit.BlockDungeonType or eStatusEffectUnit.SummonBattleNpc
            or eStatusEffectUnit.Ride or eStatusEffectUnit.Flight or eStatusEffectUnit.Morph or eStatusEffectUnit.Pet
            or eStatusEffectUnit.DisableMove or eStatusEffectUnit.DisableAttack or eStatusEffectUnit.DisableSkill
            or eStatusEffectUnit.ForcePosRel or eStatusEffectUnit.ForcePos => true,
        _ => false,
    };

    static bool Changes(SkillUnit step)
    {
        // The reference alone is enough here, as the status effect it names is judged by its own
        // row.
        if (step.statusEffectId > 0)
            return true;
        return step.funcType switch
        {
            eSkillFuncType.Attack => true,
            eSkillFuncType.HpDiff or eSkillFuncType.HpPer => step.funcParam != 0,
            _ => false,
        };
    }

    public IEnumerable<string> FindMistakes() =>
    [
        .. _effects.Where(effect => effect.Row.id != EscapeWait && !Any(effect.Row.units, _changingUnits)).Select(effect => $"{effect.Place}: the status effect {effect.Row.id} changes nothing"),
        .. _skills.Where(skill => !Any(skill.Row.skillUnitSeq, _changingSteps)).Select(skill => $"{skill.Place}: the skill {skill.Row.id} changes nothing at level {skill.Row.lv}"),
    ];

    /// <summary>
    /// A missing or empty list gives false, so an effect without units is reported too.
    /// </summary>
    static bool Any(int[]? parts, HashSet<int> changing) => parts?.Any(changing.Contains) == true;
}
