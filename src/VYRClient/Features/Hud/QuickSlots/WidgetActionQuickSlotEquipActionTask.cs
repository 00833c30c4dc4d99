namespace VYRClient;

/// <summary>Lets the graph pass if the quick-slot bar is there when it starts, and holds it for good if not.</summary>
public class WidgetActionQuickSlotEquipActionTask : ScenarioTask
{
    protected override void OnExecute()
    {
        if (UIManager.Find<WidgetHudQuickSlot>() != null)
            EndAction();
    }
}
