using System.Numerics;
using Engine;

namespace VYRClient;

/// <summary>Highlights the target of a tutorial scene, and places the guide's text beside it.</summary>
public class TutorialSpotlight : Component, ILateFrame
{
    const float Margin = 8, LeastSize = 56, Gap = 24;

    /// <summary>Box with the guide's text (a <see cref="CardTutorialNpc"/>) and the <see cref="Hint"/> below it.</summary>
    public Widget Words = null!;
    public Widget Marker = null!, Frame = null!, Left = null!, Right = null!, Above = null!, Below = null!;

    /// <summary>Text that tells the player to click anywhere to continue.</summary>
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

    /// <summary>Runs late in the frame, so that a new scene dims the screen at once.</summary>
    void ILateFrame.LateFrame() => Arrange();

    void Arrange()
    {
        var halfScreen = new Vector2(_area.Width, _area.Height) / 2;
        var target = FindTarget();
        var hole = target == null ? new UIBounds(Vector2.Zero, Vector2.Zero) : BoundsOf(target, halfScreen);
        Cover(Left, -halfScreen, new(hole.Min.X, halfScreen.Y));
        Cover(Right, new(hole.Max.X, -halfScreen.Y), halfScreen);
        Cover(Above, new(hole.Min.X, hole.Max.Y), new(hole.Max.X, halfScreen.Y));
        Cover(Below, new(hole.Min.X, -halfScreen.Y), new(hole.Max.X, hole.Min.Y));
        Cover(Frame, hole.Min, hole.Max);
        // Pulses between half and full opacity, about once a second.
        Frame.Alpha = 0.75f + 0.25f * MathF.Sin(Clock.Time * 6);
        // Checks for the guide's text, because the hint to continue is hidden without it.
        var hasWords = Words.GetInChildren<UICard>() != null;
        // A hidden marker waits for its target, so the player has nothing to click yet.
        var hasOrAwaitsTarget = target != null || !Marker.Object.Active;
        var needsPressOnTarget = hasOrAwaitsTarget && _overlay != null && _overlay.IsInteractive(Scene);
        Hint.Alpha = hasWords && !needsPressOnTarget ? 1 : 0;
        Words.Transform.LocalPosition = new(target == null ? new(0, -halfScreen.Y / 2) : PlaceBeside(hole, halfScreen), 0);
    }

    /// <summary>Returns the marker's target, or null if the marker or the target's parent is hidden.</summary>
    Transform? FindTarget()
    {
        var follow = Marker.GetComponent<SceneSequenceUi.FollowTarget>();
        var target = follow != null && Marker.Object.Active ? follow.targetTransform : null;
        // Accepts a hidden target if its parent is visible, because a disabled copy may replace a hidden button.
        return target != null && target.Parent is { Object.ActiveInHierarchy: true } ? target : null;
    }

    /// <summary>Returns the target's area with a margin. A target without a size gets the marker's size.</summary>
    UIBounds BoundsOf(Transform target, Vector2 halfScreen)
    {
        var widget = target.GetComponent<Widget>();
        var min = Local(widget == null ? target.Position : widget.WorldCorners.LowerLeft);
        var max = Local(widget == null ? target.Position : widget.WorldCorners.UpperRight);
        var center = (min + max) / 2;
        var size = Vector2.Abs(max - min);
        if (size.X < Margin || size.Y < Margin)
            size = new(Marker.Width, Marker.Height);
        var reach = Vector2.Max(size, new(LeastSize)) / 2 + new Vector2(Margin);
        return new(Vector2.Clamp(center - reach, -halfScreen, halfScreen), Vector2.Clamp(center + reach, -halfScreen, halfScreen));
    }

    Vector2 Local(Vector3 world) => Transform.InversePoint(world).AsVector2();

    /// <summary>Returns the position of the guide's text, preferably below the target.</summary>
    Vector2 PlaceBeside(UIBounds hole, Vector2 halfScreen)
    {
        var reach = new Vector2(Words.Width, Words.Height) / 2 + new Vector2(Gap);
        var room = halfScreen - reach;
        var away = hole.Size / 2 + reach;
        // Prefers the position below the target, because text above a dialog's button would cover the message.
        var fitsBelow = hole.Center.Y - away.Y >= -room.Y;
        var place = hole.Center with { Y = hole.Center.Y + (fitsBelow ? -away.Y : away.Y) };
        var isTooTall = hole.Size.Y > halfScreen.Y * 0.9f;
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
