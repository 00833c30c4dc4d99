/*
 * Leaves the popup passive: initialising, refreshing and UI events change nothing here, and
 * ResetAfterShow ignores both arguments.
 */
using VYRShareLib;

namespace VYRClient;

public partial class PopupWanted : UIPopup1
{
    public void ResetAfterShow(int npcZId, List<ZoneQuestData> quests) { } // TODO(Quest)

    public override void Refresh() { }
    protected override void OnInit() { }
    public override void OnUIEvent(string key, UIEventType type, UIEventObject uiEvent) { }
}
