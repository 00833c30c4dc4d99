namespace VYRClient;

/// <summary>What a child tells its window.</summary>
public enum UIEventType { None, Click, Hover, Pressed, Release, Drag, URL, Hold, DoubleClick, __MAX__ }
