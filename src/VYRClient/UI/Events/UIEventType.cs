namespace VYRClient;

/// <summary>Events of which a child notifies its window. Hover is not in use.</summary>
public enum UIEventType { None, Click, Hover, Pressed, Release, Drag, URL, Hold, DoubleClick, __MAX__ }
