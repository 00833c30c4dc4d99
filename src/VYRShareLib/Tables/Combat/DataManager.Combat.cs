/*
 * Passes combat lookups on to the loader that holds each table, so callers need to know only
 * DataManager. Nothing is cached or checked here.
 */
namespace VYRShareLib;

public partial class DataManager
{
    public StatusEffect? GetStatusEffect(int statusEffectId) => loaderStatusEffect.GetStatusEffect(statusEffectId);
    [PublicAPI] public int GetStatusEffectRenderID(int statusEffectId) => loaderStatusEffect.GetStatusEffectRenderID(statusEffectId);
    /// <summary>
    /// Needs the level as well as the id, because a skill's data depends on both.
    /// </summary>
    public SkillSequence? GetSkillData(int id, short level) => loaderSkillSequence.GetSkillData(id, level);
    public SkillUnit? GetSkillUnitData(int id) => loaderSkillUnit.GetSkillUnitData(id);
    public AttackParam? GetAttackParamData(int id) => loaderAttackParamTable.GetAttackParamData(id);

    /// <summary>Throws in clients: only servers and bots have this table.</summary>
    public TargetingPattern GetAggroPattern(int id) => loaderTargetingPattern.GetAggroPattern(id);
}
