using System.Numerics;
using Engine;

namespace VYRClient;

// Moves names at the map's left and right edge inwards, and hides names that would overlap others. Zooming in shows them again.
public partial class CardMapZone
{
    readonly List<UIBounds> _writtenNames = [];
    bool _haveNamesMoved;

    void ThinOutNames()
    {
        if (!_haveNamesMoved)
            return;
        _haveNamesMoved = false;
        _writtenNames.Clear();
        foreach (var key in CardMapZoneIcon.NamesByRank)
        {
            foreach (var icon in listIcons.Values)
            {
                var label = icon.GetUIEventObjectMust<Label>(key);
                if (!label.Object.ActiveInHierarchy || label.Text.Length == 0)
                    continue;
                // Halves the name's width and height. The height is the font size, because names have one line.
                var reach = new Vector2(label.OwnSize.X, label.ShownSize) / 2;
                KeepOnMap(label, reach.X);
                var middle = Transform.InversePoint(label.Transform.Position).AsVector2();
                var room = new UIBounds(middle - reach, middle + reach);
                label.Enabled = !_writtenNames.Exists(other => Vector2.LessThanAll(other.Min, room.Max) && Vector2.LessThanAll(room.Min, other.Max));
                if (label.Enabled)
                    _writtenNames.Add(room);
            }
        }
    }

    /// <summary>Moves a name inwards if it reaches over the map's left or right edge.</summary>
    void KeepOnMap(Label label, float halfWidth)
    {
        var icon = Transform.InversePoint(label.Transform.Parent!.Position).X;
        var edge = panCollider.Size.X / 2;
        var limit = MathF.Max(0, edge - halfWidth);
        // The map of an area also has the icons of the rest of the zone, beyond its edge. Their names must stay out of sight too.
        var isIconOnMap = MathF.Abs(icon) <= edge;
        var shift = isIconOnMap ? Math.Clamp(icon, -limit, limit) - icon : 0;
        label.Transform.LocalPosition = label.Transform.LocalPosition with { X = shift };
    }
}
