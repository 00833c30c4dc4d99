namespace VYRClient;

/// <summary>Asks for the name of a place to save.</summary>
public partial class PopupInputMemory : UIPopup2 // TODO(Maps)
{
    public int slotId { get; set; } // TODO(Maps)
    public int zoneId { get; set; } // TODO(Maps)
    public void SetText(string text) { } // TODO(Maps)
    public string GetSaveName() => ""; // TODO(Maps)
    public override void Refresh() { }
    public override void OnUIEvent(string key, UIEventType type, UIEventObject uiEvent) { }
    protected override void OnInit() { }
}
