namespace Engine;

/// <summary>One draw command of the immediate-mode pass, in pixels from the upper left corner.</summary>
public readonly record struct GuiCommand(GuiKind Kind, Rect Area, Color Color, Texture? Texture, string Text, float Size)
{
    /// <summary>The part of the texture that is shown, from 0 to 1.</summary>
    public Rect Uv { get; init; } = new(0, 0, 1, 1);
}
