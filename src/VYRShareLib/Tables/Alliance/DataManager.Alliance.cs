/*
 * Forwards to loaderAlliance; the list holds the noble titles' reward group ids.
 */
namespace VYRShareLib;

public partial class DataManager
{
    [PublicAPI] public List<int> GetAllianceAllEffectSkillId() => loaderAlliance.GetAllianceAllEffectSkillId();
}
