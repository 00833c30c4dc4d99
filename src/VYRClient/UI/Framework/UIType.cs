namespace VYRClient;

/// <summary>The types of UI elements. Each type has its own base class, such as <see cref="UIPopup"/>.</summary>
public enum UIType { Popup, Card, Widget, Window, World, Lock, __MAX__ }
