using System.Numerics;
using Engine;

namespace M;

/// <summary>Anchors a widget to its parent.</summary>
public static class MUtilTransform
{
    public static readonly Vector2 zero_zero = new(0, 0), one_zero = new(1, 0), one_one = new(1, 1), zero_one = new(0, 1), half_half = new(0.5f, 0.5f);

    [PublicAPI]
    public static void SetAnchor(Widget rectTrans, AnchorPreset anchorPreset)
    {
        if (!Enum.IsDefined(anchorPreset))
            return;
        var (min, max) = anchorPreset switch
        {
            AnchorPreset.STRETCH => (zero_zero, one_one),
            AnchorPreset.RIGHT_BOTTOM => (one_zero, one_zero),
            _ => (one_zero, one_one), // RIGHT_STRETCH
        };
        rectTrans.LeftAnchor.Relative = min.X;
        rectTrans.BottomAnchor.Relative = min.Y;
        rectTrans.RightAnchor.Relative = max.X;
        rectTrans.TopAnchor.Relative = max.Y;
        rectTrans.AnchorTo(rectTrans.Transform.Parent == null ? null : rectTrans.Transform.Parent.Object);
    }

    [PublicAPI]
    public static void SetAnchorWithOffset(Widget rectTrans, AnchorPreset anchorPreset, Vector2 offsetMin, Vector2 offsetMax)
    {
        rectTrans.LeftAnchor.Absolute = offsetMin.X;
        rectTrans.BottomAnchor.Absolute = offsetMin.Y;
        rectTrans.RightAnchor.Absolute = offsetMax.X;
        rectTrans.TopAnchor.Absolute = offsetMax.Y;
        SetAnchor(rectTrans, anchorPreset); // keeps the offsets
    }

    [PublicAPI] public static void SetAnchorWithZeroOffset(Widget rectTrans, AnchorPreset anchorPreset) => SetAnchorWithOffset(rectTrans, anchorPreset, zero_zero, zero_zero);
}
