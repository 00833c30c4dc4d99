namespace VYRClient;

/// <summary>The kinds of windows. Each kind has its own base class, such as <see cref="UIPopup"/>.</summary>
public enum UIType { Popup, Card, Widget, Window, World, Lock, __MAX__ }
