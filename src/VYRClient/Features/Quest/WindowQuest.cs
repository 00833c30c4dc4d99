/*
 * Numbers the tabs of the quest window. The values are explicit and have gaps, so they do not
 * follow the order of declaration.
 */
using VYRShareLib;

namespace VYRClient;

public partial class WindowQuest : UIWindow
{
    public enum TabViewID { Wanted = 2, DailyQuest = 3, Achievement = 5 } // TODO(Quest)
    public void ShowTabView(TabViewID tab) { } // TODO(Quest)

    public override void Refresh() { }
    protected override void OnInit() { }
    public override void OnUIEvent(string key, UIEventType type, UIEventObject uiEvent) { }
}
