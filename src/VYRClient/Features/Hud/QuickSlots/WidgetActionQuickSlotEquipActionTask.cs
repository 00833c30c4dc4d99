namespace VYRClient;

/// <summary>Lets the scripted event continue if the quick-slot bar exists when the task starts. Otherwise, the event waits here until it is stopped.</summary>
public class WidgetActionQuickSlotEquipActionTask : ScenarioTask
{
    protected override void OnExecute()
    {
        if (UIManager.Find<WidgetHudQuickSlot>() != null)
            EndAction();
    }
}
