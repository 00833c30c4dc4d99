namespace Engine.Desktop;

/// <summary>The system opens no window that the game can draw in.</summary>
public sealed class NoWindowException(string reason) : Exception($"No window can be opened. Is there a display? {reason}");
