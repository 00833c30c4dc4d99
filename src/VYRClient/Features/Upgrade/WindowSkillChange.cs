using VYRShareLib;

namespace VYRClient;

/// <summary>Rolls the skill of a myth weapon anew.</summary>
public partial class WindowSkillChange : UIWindow
{
    public void ShowResult(Item oldItem, Item resultItem) { } // TODO(Upgrade)
    public void SetNoResult() { } // TODO(Upgrade)

    public override void Refresh() { }
    protected override void OnInit() { }
    public override void OnUIEvent(string key, UIEventType type, UIEventObject uiEvent) { }
}
