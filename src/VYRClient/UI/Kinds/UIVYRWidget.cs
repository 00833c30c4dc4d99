namespace VYRClient;

/// <summary>A part of the HUD, behind all windows.</summary>
public abstract class UIVYRWidget : UIBase
{
    public override void Init(int uiID, string uiName)
    {
        uiType = UIType.Widget;
        base.Init(uiID, uiName);
        AddChild(UIManager.eUIPanelType.Widget, Object, setAnchor: true);
        DidAttachedToWidgetPanel();
    }

    /// <summary>The widget lies on its layer now.</summary>
    protected virtual void DidAttachedToWidgetPanel() { }
}
