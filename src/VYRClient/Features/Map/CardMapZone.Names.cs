using System.Numerics;
using Engine;

namespace VYRClient;

/// <summary>Where marks crowd, a name goes to the other side of its mark, or is left out for a more important one. A closer look brings it back.</summary>
public partial class CardMapZone
{
    const float RimOfThePicture = 8;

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
            if (icon.TakesClicks || listMovingIcons.ContainsValue(icon.ID))
                _marks.Add(Around(icon.Transform.LocalPosition.AsVector2(), ReachOfAMark));
        }
        foreach (var (key, side) in CardMapZoneIcon.NamesByRank)
        {
            foreach (var icon in listIcons.Values)
                Write(icon, icon.GetUIEventObjectMust<Label>(key), side);
        }
    }

    void Write(CardMapZoneIcon icon, Label label, int side)
    {
        var isWritten = label.Object.ActiveInHierarchy && label.Text.Length > 0;
        label.Enabled = !isWritten || !icon.HasTitle && (TakeRoom(label, side, true) || TakeRoom(label, -side, true)) || TakeRoom(label, side, false);
        if (label.GetComponent<TouchArea>() is not { } area)
            return;
        area.Size = new(label.OwnSize.X, label.ShownSize);
        area.Enabled = isWritten && label.Enabled;
    }

    /// <summary>Whom a click on a name is meant for: where the name lies over a neighbour's mark, that one.</summary>
    public CardMapZoneIcon MeantAt(Vector3 touched, CardMapZoneIcon named)
    {
        var place = Transform.InversePoint(touched).AsVector2();
        foreach (var icon in listIcons.Values)
        {
            var distance = Vector2.Abs(icon.Transform.LocalPosition.AsVector2() - place);
            if (icon.TakesClicks && Vector2.LessThanAll(distance, ReachOfAMark))
                return icon;
        }
        return named;
    }

    /// <param name="side">1 above the mark, -1 below it</param>
    /// <param name="keepOffMarks">no mark may lie under the name</param>
    bool TakeRoom(Label label, int side, bool keepOffMarks)
    {
        label.Transform.LocalPosition = new(0, MathF.Abs(label.Transform.LocalPosition.Y) * side, 0);
        var (middle, reach) = (Transform.InversePoint(label.Transform.Position).AsVector2(), new Vector2(label.OwnSize.X, label.ShownSize) / 2);
        // A gate stands at the rim of the picture, where its name would be cut.
        var rim = MathF.Max(0, panCollider.Size.X / 2 - reach.X - RimOfThePicture);
        var shift = Math.Clamp(middle.X, -rim, rim) - middle.X;
        label.Transform.LocalPosition += new Vector3(shift, 0, 0);
        var room = Around(middle + new Vector2(shift, 0), reach);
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
