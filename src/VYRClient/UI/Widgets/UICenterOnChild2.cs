using System.Numerics;
using Engine;

namespace VYRClient;

/// <summary>Scrolls a child of its grid to the centre of the view, but not past the ends of the list.</summary>
public class UICenterOnChild2 : Component
{
    public delegate void OnCenterCallback(SceneObject centeredObject);

    public float springStrength = 8;

    readonly List<Transform> _children = [];
    ScrollView? mScrollView;
    SceneObject? mCenteredObject;

    public OnCenterCallback? onCenter { get; set; }
    public Action? onFinished { get; set; }

    public bool CenterOn(Transform target)
    {
        if (mScrollView == null)
            mScrollView = GetInParents<ScrollView>();
        var grid = GetComponent<Grid>();
        if (grid == null || mScrollView == null || mScrollView.Panel == null)
            return false;
        _children.Clear();
        grid.GetChildList(_children);
        var at = _children.IndexOf(target);
        if (at < 0)
            return false;
        var panel = mScrollView.Panel;
        var place = panel.Transform.InversePoint(target.Position);
        var half = panel.ViewSize / 2;
        if (mScrollView.CanMoveVertically)
            place.Y = Limit(place.Y, at, _children.Count, grid.CellHeight, half.Y, -1);
        if (mScrollView.CanMoveHorizontally)
            place.X = Limit(place.X, at, _children.Count, grid.CellWidth, half.X, 1);
        var distance = new Vector2(place.X, place.Y) - panel.ClipRect.Center;
        if (!mScrollView.CanMoveHorizontally)
            distance.X = 0;
        if (!mScrollView.CanMoveVertically)
            distance.Y = 0;
        mScrollView.SpringTo(panel.Transform.LocalPosition - new Vector3(distance, 0), springStrength).Finished = onFinished;
        mCenteredObject = target.Object;
        onCenter?.Invoke(mCenteredObject);
        return true;
    }

    /// <summary>Returns the position to centre, on one axis. For children near an end of the list, that is where the view reaches the end.</summary>
    static float Limit(float place, int at, int count, float cell, float half, int direction)
    {
        if (at * cell < half)
            return 0;
        var toEnd = (count - 1 - at + 0.5f) * cell;
        return toEnd < half ? direction * Math.Max(0, count * cell - 2 * half) : place;
    }
}
