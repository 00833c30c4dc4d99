namespace VYRClient;

/// <summary>Shows what a new level has brought.</summary>
public partial class PopupLevelupState : UIVYRWidget
{
    public override void Refresh() { }
    protected override void OnInit() { }
    public override void OnUIEvent(string key, UIEventType type, UIEventObject uiEvent) { }
    public record struct stLevelUpState(string title, string msg, float time); // TODO(Status)
    public void LevelUp(int beforeLv, int curLv) { } // TODO(Status)
}
