using System.Numerics;

namespace Engine;

/// <summary>
/// The top of a UI: its origin is the centre of the screen, y goes up, and the design height fills the screen's
/// height. Where the screen is narrower than 4:3, the canvas keeps that width and gets higher. Everything that the UI camera
/// shows lies at z above 0.
/// </summary>
public sealed class UIRoot : Component
{
    /// <summary>Nothing is laid out for less width.</summary>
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

    /// <summary>Width and height of the screen in units of the canvas.</summary>
    public static Vector2 VisibleSize => new(Screen.Aspect * VisibleHeight, VisibleHeight);
    public static float PixelsPerUnit => Screen.Height / VisibleHeight;

    /// <summary>A unit of the canvas in the world.</summary>
    internal static float UnitScale => 2 / VisibleHeight;

    static float VisibleHeight => _height * MathF.Max(1, NarrowestAspect / Screen.Aspect);

    protected override void OnWake() => Object.GetOrAdd<Panel>();

    protected override void OnEnabled() => Place();

    /// <summary>Runs again whenever the screen has another size. The canvas shrinks towards the world's origin: what lies there stays out of sight.</summary>
    internal void Place()
    {
        Transform.Position = new Vector3(0, 0, _height / VisibleHeight);
        Transform.LocalScale = new Vector3(UnitScale);
    }
}
