/*
 * Finds the two keyframes around a time, then blends their places and looks separately, with the
 * slope at each keyframe shaping the curve. The list must not be empty and must be in order of
 * time.
 */
using System.Numerics;

namespace Engine;

/// <summary>A smooth curve through keyframes (a cubic Hermite spline), with a speed of 0 at both ends.</summary>
static class TimelinePath
{
    public static (Vector3 Place, Vector3 Look) At(List<TimelineKeyframe> way, float time)
    {
        var to = 0;
        while (to < way.Count - 1 && way[to].At <= time)
            to++;
        var from = Math.Max(0, to - 1);
        var length = way[to].At - way[from].At;
        // Before the first keyframe, both indices are 0, so length is 0 and a share of 1 gives
        // that keyframe's exact value.
        var share = length > 0 ? Math.Clamp((time - way[from].At) / length, 0, 1) : 1;
        return (Between(way, from, to, share, static step => step.Place), Between(way, from, to, share, static step => step.Look));
    }

    /// <summary>Interpolates between two keyframes on a cubic Hermite spline.</summary>
    static Vector3 Between(List<TimelineKeyframe> way, int from, int to, float share, Func<TimelineKeyframe, Vector3> value)
    {
        var length = way[to].At - way[from].At;
        var square = share * share;
        var cube = share * share * share;
        // Slopes are per second; length converts them to the share's scale.
        return value(way[from]) * (2 * cube - 3 * square + 1) + value(way[to]) * (3 * square - 2 * cube)
            + Slope(way, from, value) * length * (cube - 2 * square + share) + Slope(way, to, value) * length * (cube - square);
    }

    /// <summary>
    /// Values 0, 1 and 6 at seconds 0, 2 and 4 give the middle keyframe 6 / 4 = 1.5 per second.
    /// </summary>
    static Vector3 Slope(List<TimelineKeyframe> way, int at, Func<TimelineKeyframe, Vector3> value) =>
        at == 0 || at == way.Count - 1 ? Vector3.Zero : (value(way[at + 1]) - value(way[at - 1])) / (way[at + 1].At - way[at - 1].At);
}
