namespace VYRClient;

/// <summary>Events that a UI element sends to its window. Hover is not in use.</summary>
public enum UIEventType { None, Click, Hover, Pressed, Release, Drag, URL, Hold, DoubleClick, __MAX__ }
