using System.Numerics;
using Engine;

namespace VYRClient;

/// <summary>Anchors the top and bottom of its widget to another widget, whose height changes at run time.</summary>
public sealed class UIKeepAround : Component
{
    public Widget? Target;

    /// <summary>Anchors of both edges. X is a fraction of the target's height, 0 at its bottom and 1 at its top; Y is an offset upwards, in canvas units.</summary>
    public Vector2 Top = Vector2.UnitX, Bottom;

    protected override void OnWake()
    {
        var own = GetComponent<Widget>();
        if (Target == null || own == null)
            return;
        own.TopAnchor.Set(Target.Transform, relative: Top.X, absolute: Top.Y);
        own.BottomAnchor.Set(Target.Transform, relative: Bottom.X, absolute: Bottom.Y);
        // A widget begins to follow its anchors only when it is enabled.
        own.Enabled = false;
        own.Enabled = true;
    }
}
