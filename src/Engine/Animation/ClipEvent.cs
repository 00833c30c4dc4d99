namespace Engine;

/// <summary>Tells the components beside the player of the clip that a moment has come.</summary>
public readonly record struct ClipEvent(float Time, string Name, string Argument);
