namespace VYRClient;

/// <summary>A black cover over the whole screen. Event graphs can show it by its path.</summary>
public class PopupBlackScreen : UIPopup3;
