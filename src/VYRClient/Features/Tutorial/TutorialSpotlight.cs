using System.Numerics;
using Engine;

namespace VYRClient;

/// <summary>Dims a tutorial's scene around what its marker follows, frames that, and keeps the guide's words beside it and on the screen.</summary>
public class TutorialSpotlight : Component, ILateFrame
{
    const float Margin = 8, LeastSize = 56, Gap = 24;

    /// <summary>With the room that the guide's card takes.</summary>
    public Widget Words = null!;
    public Widget Marker = null!, Frame = null!, Left = null!, Right = null!, Above = null!, Below = null!;

    /// <summary>Says that any tap leads on.</summary>
    public Widget Hint = null!;

    public int Scene;

    TutorialUiBase _overlay = null!;
    Widget _area = null!;

    protected override void OnWake()
    {
        _overlay = Transform.Parent!.GetComponent<TutorialUiBase>()!;
        _area = GetComponent<Widget>()!;
    }

    protected override void OnEnabled() => Arrange();

    /// <summary>Late, so that a scene that has come up in this frame is drawn with its veil.</summary>
    void ILateFrame.LateFrame() => Arrange();

    void Arrange()
    {
        var half = new Vector2(_area.Width, _area.Height) / 2;
        var target = FindTarget();
        var hole = target == null ? new UIBounds(Vector2.Zero, Vector2.Zero) : BoundsOf(target, half);
        Cover(Left, -half, new(hole.Min.X, half.Y));
        Cover(Right, new(hole.Max.X, -half.Y), half);
        Cover(Above, new(hole.Min.X, hole.Max.Y), new(hole.Max.X, half.Y));
        Cover(Below, new(hole.Min.X, -half.Y), new(hole.Max.X, hole.Min.Y));
        Cover(Frame, hole.Min, hole.Max);
        Frame.Alpha = 0.75f + 0.25f * MathF.Sin(Clock.Time * 6);
        // The guide's words come a moment after their scene.
        var hasWords = Words.GetInChildren<UICard>() != null;
        var needsPressOnTarget = target != null && _overlay != null && _overlay.IsInteractive(Scene);
        Hint.Alpha = hasWords && !needsPressOnTarget ? 1 : 0;
        Words.Transform.LocalPosition = new(target == null ? new(0, -half.Y / 2) : PlaceBeside(hole, half), 0);
    }

    /// <summary>The target itself may be hidden: a button that cannot be pressed has a grey twin in its place.</summary>
    Transform? FindTarget()
    {
        var follow = Marker.GetComponent<SceneSequenceUi.FollowTarget>();
        var target = follow != null && Marker.Object.Active ? follow.targetTransform : null;
        return target != null && target.Parent is { Object.ActiveInHierarchy: true } ? target : null;
    }

    /// <summary>A target that is a mere point, such as the middle of a list, takes the marker's size.</summary>
    UIBounds BoundsOf(Transform target, Vector2 half)
    {
        var widget = target.GetComponent<Widget>();
        var min = Local(widget == null ? target.Position : widget.WorldCorners.LowerLeft);
        var max = Local(widget == null ? target.Position : widget.WorldCorners.UpperRight);
        var center = (min + max) / 2;
        var size = Vector2.Abs(max - min);
        if (size.X < Margin || size.Y < Margin)
            size = new(Marker.Width, Marker.Height);
        var reach = Vector2.Max(size, new(LeastSize)) / 2 + new Vector2(Margin);
        return new(Vector2.Clamp(center - reach, -half, half), Vector2.Clamp(center + reach, -half, half));
    }

    Vector2 Local(Vector3 world) => Transform.InversePoint(world).AsVector2();

    /// <summary>Below the target, so that a question above its button stays readable; else above it, or beside one that is too tall.</summary>
    Vector2 PlaceBeside(UIBounds hole, Vector2 half)
    {
        var reach = new Vector2(Words.Width, Words.Height) / 2 + new Vector2(Gap);
        var room = half - reach;
        var away = hole.Size / 2 + reach;
        var fitsBelow = hole.Center.Y - away.Y >= -room.Y;
        var place = hole.Center with { Y = hole.Center.Y + (fitsBelow ? -away.Y : away.Y) };
        var isTooTall = hole.Size.Y > half.Y * 0.9f;
        if (MathF.Abs(place.Y) > room.Y || isTooTall)
            place = hole.Center with { X = hole.Center.X + (hole.Center.X > 0 ? -away.X : away.X) };
        return Vector2.Clamp(place, -room, room);
    }

    static void Cover(Widget widget, Vector2 min, Vector2 max)
    {
        widget.Enabled = max.X > min.X && max.Y > min.Y;
        widget.SetSize(max.X - min.X, max.Y - min.Y);
        widget.Transform.LocalPosition = new((min + max) / 2, 0);
    }
}
