/*
 * Decides how a fighting monster strikes. StepFight calls TryContinueSkill once BusyUntil has
 * passed, then Attack if the target is in attack range, or just TryUseScriptedSkill if it is not.
 * Attack prefers a scripted skill, then a randomly chosen one, then a normal attack.
 * Skills.UseUnit stores the next unit in self.Cast and extends BusyUntil, so a longer skill
 * advances one unit at a time.
 */
using VYRShareLib;

namespace LocalServer;

// Attacks, skills and scripted reactions.
public sealed partial class MonsterMind
{
    /// <summary>
    /// Written by scripted skills too, but checked only in ChooseSkill. Unlike _reactionsUsed, it
    /// is kept when a fight ends.
    /// </summary>
    readonly Dictionary<int, double> _skillReadyAt = [];
    readonly Dictionary<AIEventGroup, (int Count, double ReadyAt)> _reactionsUsed = [];
    double _nextAttackAt;

    void Attack(Actor target)
    {
        if (Now < _nextAttackAt)
            return;
        if (TryUseScriptedSkill(target))
            return;
        if (self.Ai.CanSkill() && ChooseSkill() is { } skill)
        {
            BeginSkill(skill, target);
        }
        else if (self.Row.CanNormalAttack && self.Ai.CanNormalAttack(margin: 0))
        {
            var attack = self.Ai.DecideNormalAttackType((float)Now);
            NormalAttacks.Strike(self, target, attack);
            _nextAttackAt = Now + self.Ai.AtkIntervalTimeF(attack);
        }
    }

    /// <summary>Begins the next <see cref="SkillUnit"/>. False if the skill is over or interrupted.</summary>
    bool TryContinueSkill()
    {
        var (skill, unit) = self.Cast;
        // Cleared before the checks, so that an interrupted skill is dropped, not resumed. UseUnit
        // sets it again; after the last of three units the index is 3, which ends the skill.
        self.Cast = default;
        if (skill is null || unit >= skill.units.Count || Target is not { IsFitToFight: true } || !self.Ai.CanSkill())
            return false;
        UseUnit(skill, unit, Target);
        return true;
    }

    void BeginSkill(SkillSequence skill, Actor target)
    {
        _skillReadyAt[skill.id] = Now + skill.CoolTimeSec;
        UseUnit(skill, unit: 0, target);
    }

    void UseUnit(SkillSequence skill, int unit, Actor target) => Skills.UseUnit(self, skill, unit, skill.IsFriendlySkill ? self : target);

    SkillSequence? ChooseSkill()
    {
        if (!self.Row.HasAi || ServerTables.All.loaderSkillGroup.GetMonsterDefaultSkillGroupList(self.Row.GetSkillGroup()) is not { } rows)
            return null;
        foreach (var row in rows)
        {
            if (Now < _skillReadyAt.GetValueOrDefault(row.skillId))
                continue;
            // Next(100) yields 0 to 99, so a rate of 30 wins 30 times in 100. Rows are rolled in
            // order: with two at 50, the second is chosen in 25 of 100 cases.
            var isChosen = self.Server.Random.Next(100) < row.skillUseRate;
            if (isChosen)
                return ServerTables.All.GetSkillData(row.skillId, row.skillLv);
        }
        return null;
    }

    /// <summary>Runs the scripted reactions that are due, until one uses a skill. False if none does.</summary>
    bool TryUseScriptedSkill(Actor target)
    {
        if (ServerTables.All.loaderAIEventGroup.GetAIEventGroupList(self.Row.Ai!.aiEventGroupId) is not { } reactions)
            return false;
        foreach (var row in reactions)
        {
            var (count, readyAt) = _reactionsUsed.GetValueOrDefault(row);
            // An excuteCount of 0 means no limit.
            var isUsedUp = row.excuteCount > 0 && count >= row.excuteCount;
            if (Now < readyAt || isUsedUp)
                continue;
            if (!IsMet(row.conditionType, row.conditionValue1) || !IsMet(row.addConditionType, row.addConditionValue1))
                continue;
            var skill = row.excutionType == AIExcutionType.UseSkill ? ServerTables.All.GetSkillData(row.excutionValue1, (short)row.excutionValue2) : null;
            // Checked before the use is recorded, so a skill that cannot be cast now costs neither
            // count nor cooldown.
            if (skill is not null && (!self.Ai.CanSkill() || !Reaches(skill, target)))
                continue;
            _reactionsUsed[row] = (count + 1, Now + row.coolTimeSec);
            if (row.excutionType == AIExcutionType.StatusEffect)
                StatusEffects.Apply(self, row.excutionValue1);
            if (skill is null)
                continue;
            // The monster may still be walking, because StepFight also calls this method for
            // targets out of attack range.
            self.Stop();
            BeginSkill(skill, target);
            return true;
        }
        return false;
    }

    /// <summary>Whether the target is in range. A friendly first <see cref="SkillUnit"/> needs no range.</summary>
    bool Reaches(SkillSequence skill, Actor target) => skill.units[0].IsFriendlySkill || self.HasInRange(target, skill.Range);

    /// <summary>
    /// MyStatus is met strictly below the percentage: with 1000 max HP and value 30, 299 HP passes
    /// and 300 does not. Unlisted types count as met.
    /// </summary>
    bool IsMet(AIConditionType condition, int value) => condition switch
    {
        AIConditionType.MyStatus => self.Record.currentHP * 100L < (long)self.Record.maxHP * value,
        AIConditionType.StatusEffect => self.Ai.GetCharStatusEffect(value) is not null,
        _ => true,
    };
}
