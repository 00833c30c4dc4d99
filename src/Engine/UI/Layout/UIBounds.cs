using System.Numerics;

namespace Engine;

/// <summary>The bounding box of widgets, in the local space of an object.</summary>
public readonly record struct UIBounds(Vector2 Min, Vector2 Max)
{
    public static readonly UIBounds None = new(new Vector2(float.MaxValue), new Vector2(float.MinValue));

    public bool IsEmpty => Min.X > Max.X;
    public Vector2 Size => IsEmpty ? Vector2.Zero : Max - Min;
    public Vector2 Center => IsEmpty ? Vector2.Zero : (Min + Max) / 2;

    public UIBounds With(Vector2 point) => new(Vector2.Min(Min, point), Vector2.Max(Max, point));

    /// <summary>The bounds of the active widgets on and below an object. Of a clipping panel only the clip region counts.</summary>
    public static UIBounds Of(Transform root, Transform relativeTo)
    {
        var bounds = None;
        Add(root, relativeTo, ref bounds);
        return bounds;
    }

    /// <summary>The bounds as in <see cref="Of"/>, without the object's own widget.</summary>
    public static UIBounds OfChildren(Transform root, Transform relativeTo)
    {
        var bounds = None;
        for (var i = 0; i < root.Children.Count; i++)
            Add(root.Children[i], relativeTo, ref bounds);
        return bounds;
    }

    static void Add(Transform at, Transform relativeTo, ref UIBounds bounds)
    {
        if (!at.Object.Active)
            return;
        var panel = at.GetComponent<Panel>();
        var clips = panel != null && panel.Clips;
        var widget = at.GetComponent<Widget>();
        if (clips || widget != null)
        {
            var rect = clips ? panel!.ClipRect : widget!.LocalRect;
            var matrix = UISpace.Between(at, relativeTo);
            if (rect.Width > 0 || rect.Height > 0)
            {
                bounds = bounds.With(Point(rect.X, rect.Y, matrix)).With(Point(rect.X, rect.Bottom, matrix))
                    .With(Point(rect.Right, rect.Y, matrix)).With(Point(rect.Right, rect.Bottom, matrix));
            }
        }
        if (clips)
            return;
        for (var i = 0; i < at.Children.Count; i++)
            Add(at.Children[i], relativeTo, ref bounds);
    }

    static Vector2 Point(float x, float y, in Matrix4x4 matrix)
    {
        var point = Vector3.Transform(new Vector3(x, y, 0), matrix);
        return new Vector2(point.X, point.Y);
    }
}
