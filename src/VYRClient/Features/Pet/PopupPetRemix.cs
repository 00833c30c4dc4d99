namespace VYRClient;

/// <summary>Mixes a pet anew.</summary>
public partial class PopupPetRemix : UIPopup2 // TODO(Pet)
{
    public static void RequestToServerOpen() { } // TODO(Pet)
    public override void Refresh() { }
    public override void OnUIEvent(string key, UIEventType type, UIEventObject uiEvent) { }
    protected override void OnInit() { }
}
