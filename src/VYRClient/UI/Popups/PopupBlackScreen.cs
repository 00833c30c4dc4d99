namespace VYRClient;

/// <summary>Covers everything in black.</summary>
public class PopupBlackScreen : UIPopup3;
