namespace VYRClient;

/// <summary>Base of the buttons for running events, such as a siege. Each has a position that no other part of the HUD uses.</summary>
public abstract class WidgetHudContentsBtn : UIVYRWidget
{
    public override void OnEnableUI()
    {
        base.OnEnableUI();
        Refresh();
    }
}
