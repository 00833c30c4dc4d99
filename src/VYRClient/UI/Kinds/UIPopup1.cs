namespace VYRClient;

/// <summary>A popup on the lowest layer.</summary>
public abstract class UIPopup1() : UIPopup(UIManager.eUIPanelType.Popup1);
