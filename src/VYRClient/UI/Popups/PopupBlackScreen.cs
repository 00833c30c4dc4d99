namespace VYRClient;

/// <summary>Covers the whole screen in black while it is open. Has no behaviour of its own.</summary>
public class PopupBlackScreen : UIPopup3;
