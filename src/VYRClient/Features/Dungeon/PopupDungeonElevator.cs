/*
 * Ignores the elevator id and UI events: opening, refreshing and initialising all do nothing.
 */
namespace VYRClient;

public partial class PopupDungeonElevator : UIPopup1
{
    public static void Open(int elevatorId) { } // TODO(Dungeon)

    public override void Refresh() { }
    protected override void OnInit() { }
    public override void OnUIEvent(string key, UIEventType type, UIEventObject uiEvent) { }
}
