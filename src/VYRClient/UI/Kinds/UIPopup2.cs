namespace VYRClient;

/// <summary>A popup on the middle popup layer.</summary>
public abstract class UIPopup2() : UIPopup(UIManager.eUIPanelType.Popup2);
