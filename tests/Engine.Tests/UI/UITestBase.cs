/*
 * Builds a UI root and a camera on top of the headless game, then lets tests add widgets and play
 * touches and keys against them. Touch positions pass through Pixel, and each input is fed before
 * a frame runs, so that the frame can react to it. Layer, Add, AddButton and HitAt run no frame
 * themselves.
 */
using System.Numerics;
using Engine;

namespace EngineTests;

/// <summary>A canvas of 1920 x 1080 with a camera. Coordinates start at its centre, as those of widgets.</summary>
public abstract class UITestBase : HeadlessGame
{
    protected readonly SceneObject Root;

    protected UITestBase()
    {
        Screen.TellSize(1920, 1080);
        Root = new SceneObject("UIRoot");
        Root.AddComponent<UIRoot>();
        new SceneObject("Camera", Root).AddComponent<UICamera>();
        Frames(1);
    }

    protected Panel Layer(string name, int depth, float z = 100)
    {
        var panel = new SceneObject(name, Root).AddComponent<Panel>();
        panel.Depth = depth;
        panel.Transform.LocalPosition = new Vector3(0, 0, z);
        return panel;
    }

    protected static T Add<T>(SceneObject parent, string name, float x = 0, float y = 0, float width = 100, float height = 100, int depth = 0) where T : Widget, new()
    {
        var widget = new SceneObject(name, parent).AddComponent<T>();
        widget.Transform.LocalPosition = new Vector3(x, y, 0);
        widget.SetSize(width, height);
        widget.Depth = depth;
        return widget;
    }

    protected static Sprite AddButton(SceneObject parent, string name, float x = 0, float y = 0, float width = 100, float height = 100, int depth = 0)
    {
        var sprite = Add<Sprite>(parent, name, x, y, width, height, depth);
        sprite.Object.AddComponent<TouchArea>();
        return sprite;
    }

    /// <summary>
    /// Shifts the origin from the centre to the lower left corner. At one pixel per unit, (100,
    /// -40) on a 1920 x 1080 screen gives (1060, 500).
    /// </summary>
    protected static Vector2 Pixel(float x, float y) => new(Screen.Width / 2f + x * UIRoot.PixelsPerUnit, Screen.Height / 2f + y * UIRoot.PixelsPerUnit);

    protected void Press(float x, float y)
    {
        Input.FeedTouch(Touch.LeftButton, Pixel(x, y), down: true);
        Frames(1);
    }

    /// <summary>
    /// Continues a touch that Press began. Without one, this call is itself a press, as it feeds
    /// the same input.
    /// </summary>
    protected void MoveTo(float x, float y)
    {
        Input.FeedTouch(Touch.LeftButton, Pixel(x, y), down: true);
        Frames(1);
    }

    protected void Release(float x, float y)
    {
        Input.FeedTouch(Touch.LeftButton, Pixel(x, y), down: false);
        Frames(1);
    }

    /// <summary>
    /// Takes three frames: one with the button down, one with it up, and one more after the
    /// release.
    /// </summary>
    protected void Click(float x, float y)
    {
        Press(x, y);
        Release(x, y);
        Frames(1);
    }

    protected void Strike(Key key)
    {
        Input.FeedKey(key, down: true);
        Frames(1);
        Input.FeedKey(key, down: false);
        Frames(1);
    }

    protected static string HitAt(float x, float y)
    {
        var hit = UIEvents.HitAt(Pixel(x, y));
        return hit == null ? "none" : hit.Name;
    }
}
