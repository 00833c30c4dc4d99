using System.Numerics;
using System.Runtime.InteropServices;

namespace Engine;

/// <summary>
/// Draws immediate-mode controls over everything, for faders, skip buttons and tools. Positions count from the upper left corner. Only valid inside
/// <see cref="IGuiPass.DrawGui"/>; each component's pass begins with the same settings.
/// </summary>
public static partial class Gui
{
    const float DisabledAlpha = 0.4f;

    /// <summary>The commands from <c>Start</c> up to <c>End</c>. Ranges are drawn from the highest depth to the lowest, and by <c>Order</c> within a depth.</summary>
    record struct CommandRange(int Depth, int Order, int Start, int End = 0);

    static readonly List<GuiCommand> Unsorted = [], Sorted = [];
    static readonly List<CommandRange> Ranges = [];
    static readonly Stack<(Rect Clip, Vector2 Origin)> Clips = [];
    static readonly Rect Everywhere = new(-1e6f, -1e6f, 2e6f, 2e6f);
    static Rect _clip = Everywhere;
    static Vector2 _origin;
    static int _depth, _order;

    public static IReadOnlyList<GuiCommand> Commands => Sorted;

    public static GuiSkin Skin { get; set; } = GuiSkin.Default;
    /// <summary>Tints everything that is drawn.</summary>
    public static Color Color { get; set; } = Color.White;
    public static Color BackgroundColor { get; set; } = Color.White;
    /// <summary>Controls that are not enabled are pale and take no input.</summary>
    public static bool Enabled { get; set; } = true;
    /// <summary>Pixels per drawing unit.</summary>
    public static float Scale { get; set; } = 1;

    /// <summary>The depth of the next controls. Lower depths are in front.</summary>
    public static int Depth
    {
        get => _depth;
        set
        {
            _depth = value;
            SetDrawOrder(NextOrder());
        }
    }

    internal static Component? Owner { get; private set; }

    public static void Fill(Rect area, Color color) => AddQuad(ToPixels(area), null, default, color);
    public static void Picture(Rect area, Texture texture, Color color) => AddQuad(ToPixels(area), texture, new Rect(0, 0, 1, 1), color);

    /// <summary>Draws one centred line with a dark outline, which is readable over any image.</summary>
    public static void Label(Rect area, string text, Color color, float size = 20) =>
        Unsorted.Add(new GuiCommand(GuiKind.Text, ToPixels(area), color * Color, null, text, size * Scale));

    public static void Outline(Rect area, Color color)
    {
        // Rounds the line width of one unit to whole pixels.
        var line = Math.Max(1, MathF.Floor(Scale)) / Scale;
        Fill(area with { Height = line }, color);
        Fill(area with { Y = area.Bottom - line, Height = line }, color);
        Fill(new Rect(area.X, area.Y + line, line, area.Height - 2 * line), color);
        Fill(new Rect(area.Right - line, area.Y + line, line, area.Height - 2 * line), color);
    }

    internal static void Begin()
    {
        Unsorted.Clear();
        Ranges.Clear();
        _order = 0;
        BeginInput();
    }

    internal static void Run(Component component)
    {
        Owner = component;
        Skin = GuiSkin.Default;
        Color = Color.White;
        BackgroundColor = Color.White;
        Enabled = true;
        Scale = 1;
        Depth = 0;
        Clips.Clear();
        _clip = Everywhere;
        _origin = Vector2.Zero;
        _fields = 0;
        try { ((IGuiPass)component).DrawGui(); }
        finally { GuiLayout.EndPass(); }
    }

    internal static void End()
    {
        EndInput();
        GuiLayout.EndFrame();
        Owner = null;
        var ranges = CollectionsMarshal.AsSpan(Ranges);
        for (var i = 0; i < ranges.Length; i++)
            ranges[i].End = i + 1 < ranges.Length ? ranges[i + 1].Start : Unsorted.Count;
        // Exchanging a and b sorts depths in descending order: the greatest is drawn first, behind all others.
        Ranges.Sort(static (a, b) => (b.Depth, a.Order, a.Start).CompareTo((a.Depth, b.Order, b.Start)));
        Sorted.Clear();
        foreach (var range in Ranges)
            Sorted.AddRange(CollectionsMarshal.AsSpan(Unsorted)[range.Start..range.End]);
    }

    internal static int NextOrder() => _order++;

    /// <summary>Draws all further commands at the position of an <paramref name="order"/> that <see cref="NextOrder"/> has returned.</summary>
    internal static void SetDrawOrder(int order) => Ranges.Add(new CommandRange(_depth, order, Unsorted.Count));

    internal static void PushClip(Rect area, Vector2 shift = default)
    {
        Clips.Push((_clip, _origin));
        _clip = Overlap(_clip, ToPixels(area));
        _origin += shift;
    }

    internal static void PopClip() => (_clip, _origin) = Clips.Pop();

    internal static Vector2 ToPixels(Vector2 point) => (point + _origin) * Scale;

    internal static void AddQuad(Rect pixels, Texture? texture, Rect uv, Color color)
    {
        color *= Enabled ? Color : Color.WithAlpha(Color.A * DisabledAlpha);
        var shown = Overlap(_clip, pixels);
        if (shown.Width <= 0 || shown.Height <= 0 || color == Color.Clear)
            return;
        float u = uv.Width / pixels.Width, v = uv.Height / pixels.Height;
        Unsorted.Add(new GuiCommand(texture == null ? GuiKind.Fill : GuiKind.Picture, shown, color, texture, Text: "", Size: 0)
        {
            Uv = new Rect(uv.X + (shown.X - pixels.X) * u, uv.Y + (shown.Y - pixels.Y) * v, shown.Width * u, shown.Height * v),
        });
    }

    static Rect ToPixels(Rect area) => new((area.X + _origin.X) * Scale, (area.Y + _origin.Y) * Scale, area.Width * Scale, area.Height * Scale);

    static Rect Overlap(Rect a, Rect b)
    {
        if (a == Everywhere)
            return b;
        float x = Math.Max(a.X, b.X), y = Math.Max(a.Y, b.Y);
        // Areas that do not overlap get a negative size, which counts as empty.
        return new Rect(x, y, Math.Min(a.Right, b.Right) - x, Math.Min(a.Bottom, b.Bottom) - y);
    }
}
