using Engine;

namespace VYRClient;

/// <summary>A line in the menu with the text of a notification, such as a friend request.</summary>
public class ListCardMenuLog : UICard
{
    /// <param name="type">not used</param>
    [PublicAPI] public static ListCardMenuLog CreateDashBoardLog(SceneObject parent, int type) => CardGrid.Show<ListCardMenuLog>(parent);

    [PublicAPI] public void SetData(AlarmManager.stAlarm alarm) => SetLabel("lbl_text", AlarmManager.instance.GetData(alarm));
}
