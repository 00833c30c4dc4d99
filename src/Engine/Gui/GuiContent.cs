namespace Engine;

/// <summary>Content of a control: an icon, a text, or an icon before a text.</summary>
public readonly record struct GuiContent(string? Text, Texture? Icon = null)
{
    public static implicit operator GuiContent(string? text) => new(text);
    public static implicit operator GuiContent(Texture? icon) => new(null, icon);
}
