using System.Numerics;
using Engine;

namespace VYRClient;

/// <summary>Keeps the upper and lower edge of its widget at those of another one, whose height the code changes.</summary>
public sealed class UIKeepAround : Component
{
    public Widget? Target;

    /// <summary>The share of the other's height, 0 at its foot and 1 at its top, and the way from there upward.</summary>
    public Vector2 Top = Vector2.UnitX, Bottom;

    protected override void OnWake()
    {
        var own = GetComponent<Widget>();
        if (Target == null || own == null)
            return;
        own.TopAnchor.Set(Target.Transform, Top.X, Top.Y);
        own.BottomAnchor.Set(Target.Transform, Bottom.X, Bottom.Y);
        // A widget takes note of whom it follows when it is switched on.
        own.Enabled = false;
        own.Enabled = true;
    }
}
