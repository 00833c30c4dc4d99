using System.Numerics;
using Engine;

namespace VYRClient;

/// <summary>Scrolls a child of its grid to the centre of the view.</summary>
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
        var index = _children.IndexOf(target);
        if (index < 0)
            return false;
        var panel = mScrollView.Panel;
        var position = panel.Transform.InversePoint(target.Position);
        var halfView = panel.ViewSize / 2;
        if (mScrollView.CanMoveVertically)
            position.Y = LimitToList(position.Y, index, _children.Count, grid.CellHeight, halfView.Y, direction: -1);
        if (mScrollView.CanMoveHorizontally)
            position.X = LimitToList(position.X, index, _children.Count, grid.CellWidth, halfView.X, direction: 1);
        var distance = new Vector2(position.X, position.Y) - panel.ClipRect.Center;
        if (!mScrollView.CanMoveHorizontally)
            distance.X = 0;
        if (!mScrollView.CanMoveVertically)
            distance.Y = 0;
        mScrollView.SpringTo(panel.Transform.LocalPosition - new Vector3(distance, 0), springStrength).Finished = onFinished;
        mCenteredObject = target.Object;
        onCenter?.Invoke(mCenteredObject);
        return true;
    }

    /// <summary>Limits the view's centre on one axis, so that the view stays within the list.</summary>
    /// <param name="direction">1 if positions grow towards the end of the list, -1 if they fall</param>
    static float LimitToList(float position, int index, int count, float cellSize, float halfView, int direction)
    {
        if (index * cellSize < halfView)
            return 0;
        // Distance from the middle of the cell to the end of the list.
        var toEnd = (count - 1 - index + 0.5f) * cellSize;
        return toEnd < halfView ? direction * Math.Max(0, count * cellSize - 2 * halfView) : position;
    }
}
