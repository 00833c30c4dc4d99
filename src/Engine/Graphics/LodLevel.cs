namespace Engine;

/// <summary>A level of detail, shown while the group covers at least this fraction of the screen's height.</summary>
public sealed record LodLevel(float ScreenHeight, Renderer?[] Renderers);
