namespace VYRClient;

/// <summary>A popup on the lowest popup layer.</summary>
public abstract class UIPopup1() : UIPopup(UIManager.eUIPanelType.Popup1);
