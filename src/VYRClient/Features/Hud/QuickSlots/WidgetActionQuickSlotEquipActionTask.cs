namespace VYRClient;

/// <summary>Ends at once if the quick-slot bar exists when the task starts. Otherwise it never ends, and the graph goes no further.</summary>
public class WidgetActionQuickSlotEquipActionTask : ScenarioTask
{
    protected override void OnExecute()
    {
        if (UIManager.Find<WidgetHudQuickSlot>() != null)
            EndAction();
    }
}
