/*
 * Overrides Refresh, OnInit and OnUIEvent with empty bodies, so these calls do nothing.
 */
namespace VYRClient;

public partial class PopupRestore : UIPopup1
{
    public int npczid; // TODO(Dungeon)

    public override void Refresh() { }
    protected override void OnInit() { }
    public override void OnUIEvent(string key, UIEventType type, UIEventObject uiEvent) { }
}
