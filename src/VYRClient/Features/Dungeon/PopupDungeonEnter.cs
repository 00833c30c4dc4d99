/*
 * Reports itself as not shown and ignores requests to open, whatever ids are passed, and all UI
 * events.
 */
namespace VYRClient;

public partial class PopupDungeonEnter : UIPopup1
{
    public static bool IsShowUI() => false; // TODO(Dungeon)
    public static void Open(int npcZId, int enterZoneId) { } // TODO(Dungeon)

    public override void Refresh() { }
    protected override void OnInit() { }
    public override void OnUIEvent(string key, UIEventType type, UIEventObject uiEvent) { }
}
