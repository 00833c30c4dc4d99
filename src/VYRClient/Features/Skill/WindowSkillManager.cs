using VYRShareLib;

namespace VYRClient;

/// <summary>The window with all skills of the class.</summary>
public partial class WindowSkillManager : UIWindow
{
    public static SkillSequence? DefaultSelectSkillData; // TODO(Skill)

    /// <summary>Shows the dots of <see cref="SkillManager.skillGainableReddots"/>.</summary>
    public void UpdateSkillReddot() => Refresh();

    public override void Refresh() { }
    protected override void OnInit() { }
    public override void OnUIEvent(string key, UIEventType type, UIEventObject uiEvent) { }
}
