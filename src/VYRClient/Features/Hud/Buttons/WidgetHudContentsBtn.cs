namespace VYRClient;

/// <summary>Base class of the HUD's buttons for events such as a siege.</summary>
public abstract class WidgetHudContentsBtn : UIVYRWidget
{
    public override void OnEnableUI()
    {
        base.OnEnableUI();
        Refresh();
    }
}
