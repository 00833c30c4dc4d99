namespace VYRClient;

/// <summary>A popup on the lowest layer. Most show things and ask nothing, so Enter does not press their buttons.</summary>
public abstract class UIPopup1 : UIPopup
{
    protected UIPopup1() : base(UIManager.eUIPanelType.Popup1) => NeedsClick = true;
}
