/*
 * Lets derived loaders reach rows of other tables through DataManager, as LoaderCollectionData
 * does in Check.
 */
namespace VYRShareLib;

public abstract partial class BaseLoader
{
    protected SkillUnit? GetSkillUnitData_inner(int id) => DataManager.Instance.loaderSkillUnit.GetSkillUnitData(id);
    protected StatusEffect? GetStatusEffect_inner(int id) => DataManager.Instance.loaderStatusEffect.GetStatusEffect(id);
}
