using System.Numerics;
using Engine;

namespace VYRClient;

// Hides names that would overlap others. Zooming in shows them again.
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
                var middle = Transform.InversePoint(label.Transform.Position).AsVector2();
                // Halves the name's width and height. The height is the font size, because names have one line.
                var reach = new Vector2(label.OwnSize.X, label.ShownSize) / 2;
                var room = new UIBounds(middle - reach, middle + reach);
                label.Enabled = !_writtenNames.Exists(other => Vector2.LessThanAll(other.Min, room.Max) && Vector2.LessThanAll(room.Min, other.Max));
                if (label.Enabled)
                    _writtenNames.Add(room);
            }
        }
    }
}
