using Engine;

namespace VYRClient;

/// <summary>The line of text for an alarm.</summary>
public class ListCardMenuLog : UICard
{
    public static ListCardMenuLog CreateDashBoardLog(SceneObject parent, int type) => CardGrid.Show<ListCardMenuLog>(parent);

    public void SetData(AlarmManager.stAlarm alarm) => SetLabel("lbl_text", AlarmManager.instance.GetData(alarm));
}
