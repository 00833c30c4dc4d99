using System.Numerics;
using Engine;

namespace VYRClient;

/// <summary>Places an icon directly to the left of a label's text, however long the text is.</summary>
public sealed class PriceTag : Component
{
    const float Gap = 8;

    /// <summary>Alignment of icon and label in the row: "start", "center" or "end".</summary>
    public string Pack = "center";

    protected override void OnWake()
    {
        var icon = GetInChildren<Sprite>(inactiveToo: true);
        var label = GetInChildren<Label>(inactiveToo: true);
        var row = GetComponent<Widget>();
        if (icon == null || label == null || row == null)
            return;
        var halfRow = row.Width / 2;
        var (pivot, x) = Pack switch
        {
            "start" => (Pivot.Left, icon.Width + Gap - halfRow),
            "end" => (Pivot.Right, halfRow),
            _ => (Pivot.Center, (icon.Width + Gap) / 2),
        };
        label.Pivot = pivot;
        label.Transform.LocalPosition = new Vector3(x, 0, 0);
        // Puts the icon to the left of the label, vertically centred.
        icon.LeftAnchor.Set(label.Transform, relative: 0, absolute: -Gap - icon.Width);
        icon.RightAnchor.Set(label.Transform, relative: 0, absolute: -Gap);
        icon.BottomAnchor.Set(label.Transform, relative: 0.5f, absolute: -icon.Height / 2);
        icon.TopAnchor.Set(label.Transform, relative: 0.5f, absolute: icon.Height / 2);
    }
}
