/*
 * Declares a popup whose open, refresh, init and event methods have empty bodies.
 */
namespace VYRClient;

public partial class PopupSiegeElevator : UIPopup1
{
    public static void Open(int elevatorId) { } // TODO(Siege)

    public override void Refresh() { }
    protected override void OnInit() { }
    public override void OnUIEvent(string key, UIEventType type, UIEventObject uiEvent) { }
}
