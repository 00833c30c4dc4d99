namespace VYRShareLib.Pathfinding;

/// <summary>Lets a path begin and end at the points that were asked for, not in the middle of their triangles.</summary>
public class StartEndModifier
{
    public void Apply(Path p)
    {
        if (p is not ABPath path || path.vectorPath.Count == 0)
            return;
        if (path.vectorPath.Count == 1)
            path.vectorPath.Add(path.vectorPath[0]);
        path.vectorPath[0] = path.startPoint;
        path.vectorPath[^1] = path.endPoint;
    }
}
