namespace VYRClient;

/// <summary>A UI element on the HUD's layer, behind all windows.</summary>
public abstract class UIVYRWidget : UIBase
{
    public override void Init(int uiID, string uiName)
    {
        uiType = UIType.Widget;
        base.Init(uiID, uiName);
        AddChild(UIManager.eUIPanelType.Widget, Object, setAnchor: true);
        DidAttachedToWidgetPanel();
    }

    /// <summary>Runs when the widget has been moved to its layer.</summary>
    protected virtual void DidAttachedToWidgetPanel() { }
}
