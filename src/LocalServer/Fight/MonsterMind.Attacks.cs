using VYRShareLib;

namespace LocalServer;

// What it does to a foe in reach.
public sealed partial class MonsterMind
{
    readonly Dictionary<int, double> _skillReadyAt = [];
    readonly Dictionary<AIEventGroup, (int Count, double ReadyAt)> _eventUses = [];
    double _nextBlowAt;

    void Attack(Actor target)
    {
        if (Now < _nextBlowAt) return;
        if (self.Ai.CanSkill() && (React() ?? ChooseSkill()) is { } skill)
        {
            _skillReadyAt[skill.id] = Now + skill.CoolTimeSec;
            Cast(skill, 0, target);
        }
        else if (self.Row.CanNormalAttack && self.Ai.CanNormalAttack(0))
        {
            var attack = self.Ai.DecideNormalAttackType((float)Now);
            Blows.Strike(self, target, attack);
            _nextBlowAt = Now + self.Ai.AtkIntervalTimeF(attack);
        }
    }

    /// <summary>Begins the next unit of the skill in use, if it has one.</summary>
    bool GoesOnCasting()
    {
        var (skill, unit) = self.Cast;
        self.Cast = default;
        if (skill is null || unit >= skill.units.Count || Target is not { IsFitToFight: true } || !self.Ai.CanSkill()) return false;
        Cast(skill, unit, Target);
        return true;
    }

    void Cast(SkillSequence skill, int unit, Actor target) => Skills.Use(self, skill, unit, skill.IsFriendlySkill ? self : target);

    SkillSequence? ChooseSkill()
    {
        if (!self.Row.HasAi || ServerTables.All.loaderSkillGroup.GetMonsterDefaultSkillGroupList(self.Row.GetSkillGroup()) is not { } rows) return null;
        foreach (var row in rows)
        {
            if (Now >= _skillReadyAt.GetValueOrDefault(row.skillId) && self.Server.Random.Next(100) < row.skillUseRate)
                return ServerTables.All.GetSkillData(row.skillId, row.skillLv);
        }
        return null;
    }

    /// <summary>Carries out a scripted reaction whose time has come. The skill that it asks for, if any.</summary>
    SkillSequence? React()
    {
        if (ServerTables.All.loaderAIEventGroup.GetAIEventGroupList(self.Row.Ai!.aiEventGroupId) is not { } reactions) return null;
        foreach (var row in reactions)
        {
            var (count, readyAt) = _eventUses.GetValueOrDefault(row);
            if (Now < readyAt || (row.excuteCount > 0 && count >= row.excuteCount)
                || !Holds(row.conditionType, row.conditionValue1) || !Holds(row.addConditionType, row.addConditionValue1)) continue;
            _eventUses[row] = (count + 1, Now + row.coolTimeSec);
            if (row.excutionType == AIExcutionType.UseSkill) return ServerTables.All.GetSkillData(row.excutionValue1, (short)row.excutionValue2);
            if (row.excutionType == AIExcutionType.StatusEffect) StatusEffects.Apply(self, row.excutionValue1);
        }
        return null;
    }

    bool Holds(AIConditionType condition, int value) => condition switch
    {
        AIConditionType.MyStatus => self.Record.currentHP * 100L < (long)self.Record.maxHP * value,
        AIConditionType.StatusEffect => self.Ai.GetCharStatusEffect(value) is not null,
        _ => true,
    };
}
