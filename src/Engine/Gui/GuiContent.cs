namespace Engine;

/// <summary>What a control shows: an icon, a text, or the one before the other.</summary>
public readonly record struct GuiContent(string? Text, Texture? Icon = null)
{
    public static implicit operator GuiContent(string? text) => new(text);
    public static implicit operator GuiContent(Texture? icon) => new(null, icon);
}
