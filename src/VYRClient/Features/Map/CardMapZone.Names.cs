using System.Numerics;
using Engine;

namespace VYRClient;

/// <summary>Where marks crowd, a name that would overlap a more important one is left out. A closer look brings it back.</summary>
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
        foreach (var key in CardMapZoneIcon.NameKeysByRank)
        {
            foreach (var icon in listIcons.Values)
            {
                var label = icon.GetUIEventObjectMust<Label>(key);
                label.Enabled = !label.Object.ActiveInHierarchy || label.Text.Length == 0 || TakeRoom(label);
            }
        }
    }

    bool TakeRoom(Label label)
    {
        var middle = Transform.InversePoint(label.Transform.Position).AsVector2();
        var reach = new Vector2(label.OwnSize.X, label.ShownSize) / 2;
        var room = new UIBounds(middle - reach, middle + reach);
        foreach (var taken in _writtenNames)
        {
            if (Vector2.LessThanAll(taken.Min, room.Max) && Vector2.LessThanAll(room.Min, taken.Max))
                return false;
        }
        _writtenNames.Add(room);
        return true;
    }
}
