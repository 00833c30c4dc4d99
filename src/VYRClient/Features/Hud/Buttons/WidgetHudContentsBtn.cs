namespace VYRClient;

/// <summary>A button of a running event, such as a siege. Its place is its own: no other part of the HUD lies there.</summary>
public abstract class WidgetHudContentsBtn : UIVYRWidget
{
    public override void OnEnableUI()
    {
        base.OnEnableUI();
        Refresh();
    }
}
