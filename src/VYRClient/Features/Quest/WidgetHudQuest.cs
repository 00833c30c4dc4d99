namespace VYRClient;

/// <summary>The cards of tracked quests and of the party.</summary>
public partial class WidgetHudQuest : UIVYRWidget // TODO(Quest)
{
    public bool IsAutoQuest() => false; // TODO(Quest)
    public void ReselectFirstCard() { } // TODO(Quest)
    public override void Refresh() { }
    public override void OnUIEvent(string key, UIEventType type, UIEventObject uiEvent) { }
    protected override void OnInit() { }
}
