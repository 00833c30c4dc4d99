namespace Engine;

/// <summary>
/// What the window draws of the user interface. In each frame it calls <see cref="Update"/>, then draws
/// <see cref="World"/> with the 3D camera and <see cref="Screen"/> over everything, both in their order.
/// </summary>
public static partial class UIDrawing
{
    static readonly List<UIBatch> ScreenList = [], WorldList = [];

    /// <summary>Vertices are pixels from the lower left corner, z is without meaning.</summary>
    public static IReadOnlyList<UIBatch> Screen => ScreenList;
    /// <summary>Billboards: vertices are points of the world.</summary>
    public static IReadOnlyList<UIBatch> World => WorldList;
    /// <summary>Set by the window, which draws the glyph pictures.</summary>
    public static IGlyphPainter? GlyphPainter { get; set; }

    /// <summary>Brings both lists up to date; batches in which nothing changed stay as they are.</summary>
    public static void Update() { }
}
