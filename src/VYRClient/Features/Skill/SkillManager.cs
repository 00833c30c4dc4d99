using VYRShareLib;

namespace VYRClient;

/// <summary>The skills that the player has learned.</summary>
public partial class SkillManager : iContents
{
    public static SkillManager instance => ContentsManager.Get<SkillManager>(eContentsType.Skill)!;

    /// <summary>Forgets what belongs to another character.</summary>
    public void Init() { }

    public override void OnInstall() { }
    public override void OnUninstall() { }

    /// <summary>Takes these in place of all others.</summary>
    public void ResetSkill(List<Skill> skills) => Skills = skills;

    public void SetSkillSlot(SkillSlot skillSlot) => Slots = skillSlot;

    public List<Skill> Skills { get; private set; } = [];
    public SkillSlot Slots { get; private set; } = new();
}
