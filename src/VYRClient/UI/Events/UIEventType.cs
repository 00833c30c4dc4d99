namespace VYRClient;

/// <summary>Events of which a child notifies its window.</summary>
public enum UIEventType { None, Click, Hover, Pressed, Release, Drag, URL, Hold, DoubleClick, __MAX__ }
