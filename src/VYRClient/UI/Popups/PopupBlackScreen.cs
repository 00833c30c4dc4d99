namespace VYRClient;

/// <summary>Covers the whole screen in black.</summary>
public class PopupBlackScreen : UIPopup3;
