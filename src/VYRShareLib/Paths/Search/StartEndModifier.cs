namespace VYRShareLib.Pathfinding;

/// <summary>Moves the first and the last point of a path from the positions of their nodes to the requested start and end.</summary>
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
