namespace Engine;

public enum SpriteKind
{
    /// <summary>Stretched; a sprite with borders keeps them at their own size.</summary>
    Plain,
    /// <summary>Repeated at its own size.</summary>
    Tiled,
    /// <summary>Shown up to <see cref="Sprite.FillAmount"/>.</summary>
    Filled,
}
