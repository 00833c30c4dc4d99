using System.Numerics;
using Engine;

namespace VYRClient;

/// <summary>Where marks crowd, a name goes to the other side of its mark, or is left out for a more important one. A closer look brings it back.</summary>
public partial class CardMapZone
{
    static readonly Vector2 ReachOfAMark = new(24);

    readonly List<UIBounds> _marks = [], _writtenNames = [];
    bool _haveNamesMoved;

    void ThinOutNames()
    {
        if (!_haveNamesMoved)
            return;
        _haveNamesMoved = false;
        _marks.Clear();
        _writtenNames.Clear();
        foreach (var icon in listIcons.Values)
        {
            if (icon.mapUIDataId != 0 || icon.teleportSlotId != 0 || listMovingIcons.ContainsValue(icon.ID))
                _marks.Add(Around(icon.Transform.LocalPosition.AsVector2(), ReachOfAMark));
        }
        foreach (var (key, side) in CardMapZoneIcon.NamesByRank)
        {
            foreach (var icon in listIcons.Values)
            {
                var label = icon.GetUIEventObjectMust<Label>(key);
                label.Enabled = !label.Object.ActiveInHierarchy || label.Text.Length == 0
                    || !icon.HasTitle && (TakeRoom(label, side, true) || TakeRoom(label, -side, true)) || TakeRoom(label, side, false);
            }
        }
    }

    /// <param name="side">1 above the mark, -1 below it</param>
    /// <param name="keepOffMarks">no mark may lie under the name</param>
    bool TakeRoom(Label label, int side, bool keepOffMarks)
    {
        var place = label.Transform.LocalPosition;
        label.Transform.LocalPosition = place with { Y = MathF.Abs(place.Y) * side };
        var room = Around(Transform.InversePoint(label.Transform.Position).AsVector2(), new Vector2(label.OwnSize.X, label.ShownSize) / 2);
        if (Overlaps(_writtenNames, room) || keepOffMarks && Overlaps(_marks, room))
            return false;
        _writtenNames.Add(room);
        return true;
    }

    static UIBounds Around(Vector2 middle, Vector2 reach) => new(middle - reach, middle + reach);

    static bool Overlaps(List<UIBounds> taken, UIBounds room)
    {
        foreach (var other in taken)
        {
            if (Vector2.LessThanAll(other.Min, room.Max) && Vector2.LessThanAll(room.Min, other.Max))
                return true;
        }
        return false;
    }
}
