namespace VYRShareLib;

public partial class DataManager
{
    public List<int> GetAllianceAllEffectSkillId() => loaderAlliance.GetAllianceAllEffectSkillId();
}
