using System.Numerics;

namespace Engine;

/// <summary>The camera in front of the UI, which also delivers touches. One world unit is half the screen's height.</summary>
public sealed class UICamera : Component, IEachFrame
{
    /// <summary>The <see cref="IEachFrame.FrameOrder"/> at which touches are delivered.</summary>
    public const int FrameOrder = -1000;

    /// <summary>The UI camera that was enabled last, or null.</summary>
    public static UICamera? Current { get; private set; }

    /// <summary>The camera that draws a UI layer, or null for a layer of the 3D world.</summary>
    public static UICamera? ForLayer(int layer) => layer == Layers.UI ? Current : null;

    int IEachFrame.FrameOrder => FrameOrder;

    /// <summary>Converts pixels from the screen's lower left corner to a world point.</summary>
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

    /// <summary>Converts a position on the screen, from (0, 0) at the lower left corner to (1, 1), to a world point.</summary>
    public Vector3 ViewportToWorldPoint(Vector2 share) => ScreenToWorldPoint(share * new Vector2(Screen.Width, Screen.Height));

    protected override void OnEnabled() => Current = this;

    protected override void OnDisabled()
    {
        if (Current == this)
            Current = null;
    }

    void IEachFrame.EachFrame()
    {
        // Two cameras are enabled while one scene lies over another: only one may deliver the touches.
        if (Current == this)
            UIEvents.Step();
    }
}
