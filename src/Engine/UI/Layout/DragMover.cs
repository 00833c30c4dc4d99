using System.Numerics;

namespace Engine;

/// <summary>Lets the player drag an object, within the clip region of a panel if one is set.</summary>
public sealed class DragMover : Component, ITouchable, ILateFrame
{
    const float MomentumAmount = 35, SpringStrength = 13;

    Vector2 _momentum;
    bool _isPressed;

    bool ITouchable.KeepsDrags => true;

    /// <summary>The transform that is dragged; the object's own unless set.</summary>
    public Transform? Target { get; set; }
    /// <summary>The panel whose clip region confines the content. Content larger than the region always covers it.</summary>
    public Panel? PanelClipRect { get; set; }
    /// <summary>The object whose widgets are confined; <see cref="Target"/> unless set.</summary>
    public Transform? Content { get; set; }
    /// <summary>Fraction of a drag that each axis follows.</summary>
    public Vector2 Axes { get; set; } = Vector2.One;
    public DragEffect DragEffect { get; set; } = DragEffect.MomentumAndSpring;

    Transform Moved => Target == null ? Transform : Target;

    void ITouchable.OnPress(bool pressed)
    {
        _isPressed = pressed;
        if (pressed)
            _momentum = Vector2.Zero;
    }

    void ITouchable.OnDrag(Vector2 delta)
    {
        var way = delta * Axes;
        _momentum += way * (ScrollMotion.DragMomentum * MomentumAmount);
        Move(way);
        if (DragEffect != DragEffect.MomentumAndSpring)
            Confine(share: 1);
    }

    void ILateFrame.LateFrame()
    {
        var seconds = Clock.RealDelta;
        if (_isPressed)
        {
            // The momentum fades while a finger rests on the object.
            Spring.Dampen(ref _momentum, ScrollMotion.MomentumDecay, seconds);
            return;
        }
        if (DragEffect == DragEffect.None)
            _momentum = Vector2.Zero;
        if (_momentum.LengthSquared() > 0.0004f)
            Move(Spring.Dampen(ref _momentum, ScrollMotion.MomentumDecay, seconds));
        // A spring brings the object back a part of the way in each frame, the other effects at once.
        Confine(share: DragEffect == DragEffect.MomentumAndSpring ? 1 - MathF.Exp(-SpringStrength * seconds) : 1);
    }

    void Move(Vector2 way) => Moved.LocalPosition += new Vector3(way, 0);

    void Confine(float share)
    {
        if (PanelClipRect == null)
            return;
        var bounds = UIBounds.Of(Content == null ? Moved : Content, PanelClipRect.Transform);
        if (bounds.IsEmpty)
            return;
        var way = PanelClipRect.ConstrainOffset(bounds.Min, bounds.Max);
        if (way.LengthSquared() > 0.01f)
            Move(way * share);
    }
}
