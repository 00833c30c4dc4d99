namespace Engine;

/// <summary>A page of an atlas: a PNG file beside the index.</summary>
public sealed record AtlasPage(string File, int Width, int Height);
