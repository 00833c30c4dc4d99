namespace VYRClient;

/// <summary>The kinds of windows. The kind decides the layer, what the back key does and the sound on opening.</summary>
public enum UIType { Popup, Card, Widget, Window, World, Lock, __MAX__ }
