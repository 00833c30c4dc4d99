namespace VYRClient;

/// <summary>Lets the scripted event continue only if the quick-slot bar exists when the task starts.</summary>
public class WidgetActionQuickSlotEquipActionTask : ScenarioTask
{
    protected override void OnExecute()
    {
        if (UIManager.Find<WidgetHudQuickSlot>() != null)
            EndAction();
    }
}
