namespace VYRClient;

/// <summary>A part of the HUD, behind all windows.</summary>
public abstract class UIVYRWidget : UIBase
{
    /// <summary>True for what is read like a popup, although it lies among the widgets: no message may cover it.</summary>
    public virtual bool IsRead => false;

    /// <summary>True for what lies over the rest of the HUD as a window does.</summary>
    public virtual bool IsWindow => IsRead;

    public override void Init(int uiID, string uiName)
    {
        uiType = UIType.Widget;
        base.Init(uiID, uiName);
        AddChild(UIManager.eUIPanelType.Widget, Object, true);
        DidAttachedToWidgetPanel();
    }

    /// <summary>The widget lies on its layer now.</summary>
    protected virtual void DidAttachedToWidgetPanel() { }
}
