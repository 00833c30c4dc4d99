using Engine;

namespace VYRClient;

public static partial class VYRExtensions
{
    const float CardSpringStrength = 100;

    /// <summary>Scrolls the list that contains this card, to move the card towards the edge given by <see cref="ScrollView.ContentPivot"/>.</summary>
    public static void RestrictWithinScrollViewBounds(this UICard card)
    {
        var panel = card.GetInParents<Panel>();
        var view = panel == null ? null : panel.GetComponent<ScrollView>();
        if (panel == null || view == null || !panel.Clips)
            return;
        var position = panel.Transform.LocalPosition;
        // Negates the card's position, because the list moves up to show a card further down.
        var target = -panel.Transform.InversePoint(card.Transform.Position);
        var halfView = panel.ViewSize / 2;
        // Side on which the card appears: -1 is left, 1 is right.
        var horizontalSide = view.ContentPivot switch { Pivot.TopLeft or Pivot.Left => -1, Pivot.TopRight or Pivot.Right => 1, _ => 0 };
        var verticalSide = view.ContentPivot switch { Pivot.TopLeft or Pivot.Top => 1, Pivot.BottomRight or Pivot.Bottom => -1, _ => 0 };
        // Leaves half a card's width free at the view's edge.
        target.X = view.CanMoveHorizontally ? target.X + (halfView.X - card.GetSize()) * horizontalSide : position.X;
        target.Y = view.CanMoveVertically ? target.Y + (halfView.Y - card.GetSize() / 2f) * verticalSide : position.Y;
        view.SpringTo(target, CardSpringStrength).Finished = () => view.RestrictWithinBounds(instant: true);
    }
}
