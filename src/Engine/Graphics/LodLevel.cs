namespace Engine;

/// <summary>One step of detail: shown while the group is at least this part of the screen high.</summary>
public sealed record LodLevel(float ScreenHeight, Renderer?[] Renderers);
