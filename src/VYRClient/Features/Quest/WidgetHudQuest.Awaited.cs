/*
 * Accepts a tab number and leaves the widget as it is.
 */
namespace VYRClient;

public partial class WidgetHudQuest
{
    public void ChangeTabAndUnFolding(int tab) { } // TODO(Quest)
}
