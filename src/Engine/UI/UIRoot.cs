using System.Numerics;

namespace Engine;

/// <summary>
/// The canvas of a UI: its origin is the centre of the screen, y points up, and the design height fills the screen's
/// height. On a screen narrower than 4:3 the canvas keeps the width of 4:3 and gets higher. The UI camera shows only objects
/// at z above 0.
/// </summary>
public sealed class UIRoot : Component
{
    /// <summary>The narrowest aspect ratio that UI layouts support.</summary>
    const float NarrowestAspect = 4 / 3f;

    static int _height = 1080;

    public int manualWidth { get; set; } = 1920;

    public int manualHeight
    {
        get => _height;
        set
        {
            _height = Math.Max(value, 1);
            if (Object != null)
                Place();
        }
    }

    /// <summary>Width and height of the screen in canvas units.</summary>
    public static Vector2 VisibleSize => new(Screen.Aspect * VisibleHeight, VisibleHeight);
    public static float PixelsPerUnit => Screen.Height / VisibleHeight;

    /// <summary>The length of a canvas unit in world units.</summary>
    internal static float UnitScale => 2 / VisibleHeight;

    static float VisibleHeight => _height * MathF.Max(1, NarrowestAspect / Screen.Aspect);

    protected override void OnWake() => Object.GetOrAdd<Panel>();

    protected override void OnEnabled() => Place();

    /// <summary>Fits the canvas to the screen's size. Scales it about the world's origin, so that windows hidden at z below 0 stay hidden.</summary>
    internal void Place()
    {
        Transform.Position = new Vector3(0, 0, _height / VisibleHeight);
        Transform.LocalScale = new Vector3(UnitScale);
    }
}
