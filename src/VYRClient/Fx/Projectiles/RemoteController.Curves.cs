using System.Numerics;
using Engine;

namespace VYRClient;

// Iterators over the points of lines and curves. Each point is calculated when it is requested.
public partial class RemoteController
{
    public delegate Vector3 ToVector3<T>(T node);

    static readonly ToVector3<Vector3> Identity = static point => point;

    /// <summary>Returns an object's current position, for curves that follow moving objects.</summary>
    static readonly ToVector3<Transform> TransformDotPosition = static transform => transform.Position;

    /// <summary>Returns the elapsed seconds. Callers must request one value in each frame.</summary>
    [PublicAPI]
    public static IEnumerable<float> NewTimer(float duration)
    {
        if (duration <= 0)
            yield break;
        float elapsed = 0;
        for (; elapsed < duration; elapsed += Clock.Delta)
            yield return elapsed;
        yield return elapsed;
    }

    [PublicAPI]
    public static IEnumerable<float> NewCounter(int start, int end, int step)
    {
        for (var i = start; i <= end; i += step)
            yield return i;
    }

    /// <param name="driver">progress of each point, from 0 at the start to <paramref name="total"/> at the end</param>
    [PublicAPI]
    public static IEnumerable<Vector3> NewEase(Function ease, Vector3 start, Vector3 end, float total, IEnumerable<float> driver)
    {
        foreach (var elapsed in driver)
            yield return Ease(ease, start, end - start, elapsed, total);
    }

    /// <param name="eases">one easing function for each axis</param>
    [PublicAPI]
    public static IEnumerable<Vector3> NewEase(Function[] eases, Vector3 start, Vector3 end, float total, IEnumerable<float> driver)
    {
        foreach (var elapsed in driver)
            yield return Ease(eases, start, end - start, elapsed, total);
    }

    [PublicAPI] public static IEnumerable<Vector3> NewEase(Function ease, Vector3 start, Vector3 end, float duration) => NewEase(ease, start, end, duration, NewTimer(duration));
    [PublicAPI] public static IEnumerable<Vector3> NewEase(Function[] eases, Vector3 start, Vector3 end, float duration) => NewEase(eases, start, end, duration, NewTimer(duration));

    /// <param name="slices">number of points between start and end</param>
    [PublicAPI]
    public static IEnumerable<Vector3> NewEase(Function ease, Vector3 start, Vector3 end, int slices) =>
        NewEase(ease, start, end, slices + 1, NewCounter(start: 0, end: slices + 1, step: 1));

    /// <inheritdoc cref="NewEase(Function, Vector3, Vector3, int)"/>
    [PublicAPI]
    public static IEnumerable<Vector3> NewEase(Function[] eases, Vector3 start, Vector3 end, int slices) =>
        NewEase(eases, start, end, slices + 1, NewCounter(start: 0, end: slices + 1, step: 1));

    /// <summary>Returns a point on a Bézier curve for each value in <paramref name="steps"/>. The nodes may move meanwhile.</summary>
    /// <param name="maxStep">value in <paramref name="steps"/> at which the curve reaches the last node</param>
    [PublicAPI]
    public static IEnumerable<Vector3> NewBezier<T>(Function ease, IReadOnlyList<T> nodes, ToVector3<T> toVector3, float maxStep, IEnumerable<float> steps)
    {
        if (nodes.Count < 2)
            yield break;
        var points = new Vector3[nodes.Count];
        foreach (var step in steps)
        {
            for (var i = 0; i < points.Length; i++)
                points[i] = toVector3(nodes[i]);
            yield return Bezier(ease, points, step, maxStep);
        }
    }

    [PublicAPI]
    public static IEnumerable<Vector3> NewBezier(Function ease, Transform[] nodes, float duration) =>
        NewBezier(ease, nodes, TransformDotPosition, duration, NewTimer(duration));
    [PublicAPI]
    public static IEnumerable<Vector3> NewBezier(Function ease, Transform[] nodes, int slices) =>
        NewBezier(ease, nodes, TransformDotPosition, slices + 1, NewCounter(start: 0, end: slices + 1, step: 1));
    [PublicAPI] public static IEnumerable<Vector3> NewBezier(Function ease, Vector3[] points, float duration) => NewBezier(ease, points, Identity, duration, NewTimer(duration));
    [PublicAPI]
    public static IEnumerable<Vector3> NewBezier(Function ease, Vector3[] points, int slices) =>
        NewBezier(ease, points, Identity, slices + 1, NewCounter(start: 0, end: slices + 1, step: 1));

    /// <summary>Returns one point of a Bézier curve.</summary>
    /// <param name="points">control points, which are overwritten</param>
    [PublicAPI]
    public static Vector3 Bezier(Function ease, Vector3[] points, float elapsedTime, float duration)
    {
        for (var i = points.Length - 1; i > 0; i--)
        {
            for (var j = 0; j < i; j++)
                points[j] = Ease(ease, points[j], points[j + 1] - points[j], elapsedTime, duration);
        }
        return points[0];
    }

    /// <summary>Returns points on a Catmull-Rom curve through all nodes.</summary>
    /// <param name="slices">number of points between two nodes</param>
    /// <param name="loop">whether the curve returns to its start</param>
    public static IEnumerable<Vector3> NewCatmullRom<T>(IReadOnlyList<T> nodes, ToVector3<T> toVector3, int slices, bool loop)
    {
        if (nodes.Count < 2)
            yield break;
        yield return toVector3(nodes[0]);
        var last = nodes.Count - 1;
        var beforeFirst = loop ? last : 0;
        var afterLast = loop ? 0 : last;
        var sections = loop ? last + 1 : last;
        for (var i = 0; i < sections; i++)
        {
            var previous = i > 0 ? i - 1 : beforeFirst;
            var end = i < last ? i + 1 : 0;
            var next = end < last ? end + 1 : afterLast;
            for (var step = 1; step <= slices + 1; step++)
                yield return CatmullRom(toVector3(nodes[previous]), toVector3(nodes[i]), toVector3(nodes[end]), toVector3(nodes[next]), step, slices + 1);
        }
    }

    [PublicAPI] public static IEnumerable<Vector3> NewCatmullRom(Transform[] nodes, int slices, bool loop) => NewCatmullRom(nodes, TransformDotPosition, slices, loop);
    public static IEnumerable<Vector3> NewCatmullRom(Vector3[] points, int slices, bool loop) => NewCatmullRom(points, Identity, slices, loop);

    /// <summary>Like <see cref="NewCatmullRom{T}"/>, but starts at the second node: the first one only gives the direction.</summary>
    [PublicAPI]
    public static IEnumerable<Vector3> NewCatmullRomSkipPrevious<T>(IReadOnlyList<T> nodes, ToVector3<T> toVector3, int slices)
    {
        if (nodes.Count < 3)
            yield break;
        yield return toVector3(nodes[1]);
        var last = nodes.Count - 1;
        for (var i = 1; i < last; i++)
        {
            for (var step = 1; step <= slices + 1; step++)
                yield return CatmullRom(toVector3(nodes[i - 1]), toVector3(nodes[i]), toVector3(nodes[i + 1]), toVector3(nodes[Math.Min(i + 2, last)]), step, slices + 1);
        }
    }

    [PublicAPI] public static IEnumerable<Vector3> NewCatmullRomSkipPrevious(IReadOnlyList<Vector3> points, int slices) => NewCatmullRomSkipPrevious(points, Identity, slices);

    public static Vector3 CatmullRom(Vector3 previous, Vector3 start, Vector3 end, Vector3 next, float elapsedTime, float duration)
    {
        float p = elapsedTime / duration, p2 = p * p, p3 = p2 * p;
        return previous * (-0.5f * p3 + p2 - 0.5f * p)
            + start * (1.5f * p3 - 2.5f * p2 + 1)
            + end * (-1.5f * p3 + 2 * p2 + 0.5f * p)
            + next * (0.5f * p3 - 0.5f * p2);
    }
}
