namespace VYRClient;

/// <summary>A popup on the topmost popup layer.</summary>
public abstract class UIPopup3() : UIPopup(UIManager.eUIPanelType.Popup3);
