using System.Numerics;

namespace Engine;

/// <summary>
/// The top of a user interface: its origin is the centre of the screen, y goes up, and the design height always fills the
/// screen's height. Everything that the UI camera shows lies at z above 0.
/// </summary>
public sealed class UIRoot : Component
{
    static int _height = 1080;

    public int manualWidth { get; set; } = 1920;

    public int manualHeight
    {
        get => _height;
        set
        {
            _height = Math.Max(value, 1);
            if (Object != null) Place();
        }
    }

    /// <summary>Width and height of the screen in units of the canvas.</summary>
    public static Vector2 VisibleSize => new(Screen.Aspect * _height, _height);
    public static float PixelsPerUnit => Screen.Height / (float)_height;

    protected override void OnWake()
    {
        Object.GetOrAdd<Panel>();
        Place();
    }

    void Place()
    {
        Transform.Position = new Vector3(0, 0, 1);
        Transform.LocalScale = new Vector3(2f / _height);
    }
}
