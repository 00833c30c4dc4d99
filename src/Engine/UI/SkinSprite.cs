namespace Engine;

/// <summary>A picture of an atlas with the page it lies on.</summary>
public sealed record SkinSprite(AtlasSprite Info, Texture Page);
