namespace Engine;

/// <summary>A sprite of an atlas with the texture of its page.</summary>
public sealed record SkinSprite(AtlasSprite Info, Texture Page);
