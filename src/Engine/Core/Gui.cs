namespace Engine;

public enum GuiKind { Fill, Picture, Text }

/// <summary>One thing that the immediate-mode pass draws. Pixels from the upper left corner.</summary>
public readonly record struct GuiCommand(GuiKind Kind, Rect Area, Color Color, Texture? Texture, string Text, float Size);

/// <summary>Draws over everything, for faders, skip buttons and tools. Only valid inside <see cref="IGuiPass.DrawGui"/>.</summary>
public static class Gui
{
    static readonly List<GuiCommand> List = [];

    public static IReadOnlyList<GuiCommand> Commands => List;

    public static void Fill(Rect area, Color color) => List.Add(new GuiCommand(GuiKind.Fill, area, color, null, "", 0));
    public static void Picture(Rect area, Texture texture, Color color) => List.Add(new GuiCommand(GuiKind.Picture, area, color, texture, "", 0));
    public static void Label(Rect area, string text, Color color, float size = 20) => List.Add(new GuiCommand(GuiKind.Text, area, color, null, text, size));

    /// <summary>True in the frame in which a touch on the button ends.</summary>
    public static bool Button(Rect area, string text, float size = 20, float alpha = 1)
    {
        Fill(area, new Color(0.13f, 0.11f, 0.09f, 0.85f * alpha));
        Label(area, text, new Color(0.94f, 0.87f, 0.69f, alpha), size);
        foreach (var touch in Input.Touches)
        {
            if (touch.Phase == TouchPhase.Ended && area.Contains(new(touch.Position.X, Screen.Height - touch.Position.Y))) return true;
        }
        return false;
    }

    internal static void Begin() => List.Clear();
}
