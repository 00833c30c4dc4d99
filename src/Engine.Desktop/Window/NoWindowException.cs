namespace Engine.Desktop;

/// <summary>Thrown when no window with OpenGL 3.3 can be opened.</summary>
public sealed class NoWindowException(string reason) : Exception($"No window can be opened. Is there a display? {reason}");
