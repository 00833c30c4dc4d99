using Engine;

namespace VYRClient;

public static partial class VYRExtensions
{
    const float CardSpringStrength = 100;

    /// <summary>Scrolls the list around a card so that the card is in view.</summary>
    public static void RestrictWithinScrollViewBounds(this UICard card)
    {
        var panel = card.GetInParents<Panel>();
        var view = panel == null ? null : panel.GetComponent<ScrollView>();
        if (panel == null || view == null || !panel.Clips)
            return;
        var now = panel.Transform.LocalPosition;
        var goal = -panel.Transform.InversePoint(card.Transform.Position);
        var room = panel.ViewSize / 2;
        var horizontalSide = view.ContentPivot switch { Pivot.TopLeft or Pivot.Left => -1, Pivot.TopRight or Pivot.Right => 1, _ => 0 };
        var verticalSide = view.ContentPivot switch { Pivot.TopLeft or Pivot.Top => 1, Pivot.BottomRight or Pivot.Bottom => -1, _ => 0 };
        goal.X = view.CanMoveHorizontally ? goal.X + (room.X - card.GetSize()) * horizontalSide : now.X;
        goal.Y = view.CanMoveVertically ? goal.Y + (room.Y - card.GetSize() / 2f) * verticalSide : now.Y;
        view.SpringTo(goal, CardSpringStrength).Finished = () => view.RestrictWithinBounds(true);
    }
}
