namespace VYRClient;

/// <summary>The skills that the player has learned.</summary>
public partial class SkillManager : iContents
{
    public static SkillManager instance => ContentsManager.Get<SkillManager>(eContentsType.Skill)!;

    /// <summary>Forgets what belongs to another character.</summary>
    public void Init() { }

    public override void OnInstall() { }
    public override void OnUninstall() { }
}
