namespace VYRClient;

/// <summary>The places that the player has saved.</summary>
public partial class PopupMemory : UIPopup1
{
    public int useItem_mId { get; set; } // TODO(Maps)

    public override void Refresh() { }
    protected override void OnInit() { }
    public override void OnUIEvent(string key, UIEventType type, UIEventObject uiEvent) { }
}
