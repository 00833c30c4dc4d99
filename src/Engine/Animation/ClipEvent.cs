namespace Engine;

/// <summary>A moment of a clip at which its <see cref="ClipPlayer"/> calls the <see cref="IClipEvents"/> components on its object.</summary>
public readonly record struct ClipEvent(float Time, string Name, string Argument);
