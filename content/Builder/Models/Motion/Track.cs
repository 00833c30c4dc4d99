using System.Numerics;

namespace Builder.Models;

/// <summary>The smooth curve of an animation channel. <paramref name="stops"/> are its keyframes.</summary>
sealed class Track(List<(float Time, Vector3 Value)> stops)
{
    public Vector3 At(float time)
    {
        if (time <= stops[0].Time)
            return stops[0].Value;
        if (time > stops[^1].Time)
            return stops[^1].Value;
        var next = 1;
        while (time > stops[next].Time)
            next++;
        var from = stops[next - 1];
        var to = stops[next];
        var length = to.Time - from.Time;
        var part = (time - from.Time) / length;
        var square = part * part;
        var cube = part * part * part;
        // A cubic Hermite curve between the two stops.
        return from.Value * (2 * cube - 3 * square + 1) + to.Value * (3 * square - 2 * cube) +
            Slope(next - 1) * length * (cube - 2 * square + part) + Slope(next) * length * (cube - square);
    }

    Vector3 Slope(int stop)
    {
        if (stop == 0 || stop == stops.Count - 1)
            return Vector3.Zero;
        var before = (stops[stop].Value - stops[stop - 1].Value) / (stops[stop].Time - stops[stop - 1].Time);
        var after = (stops[stop + 1].Value - stops[stop].Value) / (stops[stop + 1].Time - stops[stop].Time);
        return new(SlopeBetween(before.X, after.X), SlopeBetween(before.Y, after.Y), SlopeBetween(before.Z, after.Z));
    }

    /// <summary>Returns the slope at a keyframe. The harmonic mean keeps the curve from overshooting its keyframes.</summary>
    static float SlopeBetween(float before, float after) => before * after <= 0 ? 0 : 2 * before * after / (before + after);
}
