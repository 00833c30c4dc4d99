namespace VYRClient;

/// <summary>The quests that the HUD tracks.</summary>
public partial class WidgetQuestList : UIVYRWidget // TODO(Quest)
{
    public override void Refresh() { }
    public override void OnUIEvent(string key, UIEventType type, UIEventObject uiEvent) { }
    protected override void OnInit() { }
}
