namespace Engine;

/// <summary>A moment of a clip at which its <see cref="ClipPlayer"/> calls the <see cref="IClipEvents"/> beside it.</summary>
public readonly record struct ClipEvent(float Time, string Name, string Argument);
