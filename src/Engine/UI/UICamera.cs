using System.Numerics;

namespace Engine;

/// <summary>Looks at the UI from the front and brings touches to it. One unit of the world is half the screen's height.</summary>
public sealed class UICamera : Component, IEachFrame
{
    /// <summary>The one that was enabled last, or none.</summary>
    public static UICamera? Current { get; private set; }

    /// <summary>The camera that draws a layer of the UI, or none for a layer of the world.</summary>
    public static UICamera? ForLayer(int layer) => layer == Layers.UI ? Current : null;

    int IEachFrame.FrameOrder => -1000;

    /// <summary>Pixels from the lower left corner of the screen to a point of the world.</summary>
    public Vector3 ScreenToWorldPoint(Vector2 pixel)
    {
        var half = Screen.Height / 2f;
        return new Vector3((pixel.X - Screen.Width / 2f) / half, (pixel.Y - half) / half, 0);
    }

    public Vector2 WorldToScreenPoint(Vector3 point)
    {
        var half = Screen.Height / 2f;
        return new Vector2(point.X * half + Screen.Width / 2f, point.Y * half + half);
    }

    /// <summary>From (0, 0) at the lower left corner of the screen to (1, 1).</summary>
    public Vector3 ViewportToWorldPoint(Vector2 share) => ScreenToWorldPoint(share * new Vector2(Screen.Width, Screen.Height));

    protected override void OnEnabled() => Current = this;

    protected override void OnDisabled()
    {
        if (Current == this)
            Current = null;
    }

    void IEachFrame.EachFrame()
    {
        // Two roots may be open while one scene lies over another: the touches come once.
        if (Current == this)
            UIEvents.Step();
    }
}
