/*
 * Keeps the pending lines in one list on the singleton: Add stores each with its end time and
 * frame number, EachFrame removes the expired ones, and DrawShapes draws the rest.
 */
using System.Numerics;
using Engine;
using M;

namespace Dowlit;

/// <summary>Draws the lines of <see cref="VYRClient.Debug.DrawLine"/> for their duration, or at least one frame.</summary>
public class MDebugLines : MSingletonWithComponent<MDebugLines>, IDebugShapes, IEachFrame
{
    readonly List<(Vector3 Start, Vector3 End, Color Color, double Until, int Frame)> _lines = [];

    [PublicAPI]
    public static void Add(Vector3 start, Vector3 end, Color color, float duration) =>
        instance._lines.Add((start, end, color, Clock.ExactTime + duration, Clock.FrameCount));

    /// <summary>
    /// Both conditions are needed: a line of duration 0 added in frame 10 has expired at once, but
    /// stays until EachFrame runs in frame 11.
    /// </summary>
    void IEachFrame.EachFrame() => _lines.RemoveAll(static line => line.Frame < Clock.FrameCount && line.Until <= Clock.ExactTime);

    void IDebugShapes.DrawShapes()
    {
        foreach (var line in _lines)
        {
            DebugShapes.Color = line.Color;
            DebugShapes.Line(line.Start, line.End);
        }
    }
}
