namespace VYRClient;

/// <summary>Asks a player who fell in a world raid where to go on.</summary>
public partial class PopupWorldRaidRestart : UIPopup1
{
    public override void Refresh() { }
    protected override void OnInit() { }
    public override void OnUIEvent(string key, UIEventType type, UIEventObject uiEvent) { }
    public void SetAttacker(string? name) { } // TODO(Dungeon)
}
