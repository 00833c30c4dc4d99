using System.Numerics;
using Engine;

namespace VYRClient;

/// <summary>Anchors the top and bottom of its widget to another widget, whose height changes at run time.</summary>
public sealed class UIKeepAround : Component
{
    public Widget? Target;

    /// <summary>Anchors on the target: X from 0 (bottom) to 1 (top), plus Y canvas units.</summary>
    public Vector2 Top = Vector2.UnitX, Bottom;

    protected override void OnWake()
    {
        var own = GetComponent<Widget>();
        if (Target == null || own == null)
            return;
        own.TopAnchor.Set(Target.Transform, relative: Top.X, absolute: Top.Y);
        own.BottomAnchor.Set(Target.Transform, relative: Bottom.X, absolute: Bottom.Y);
        // Disables and enables the widget. Otherwise, it would not follow the new anchors.
        own.Enabled = false;
        own.Enabled = true;
    }
}
