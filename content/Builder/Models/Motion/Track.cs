using System.Numerics;

namespace Builder.Models;

/// <summary>One channel through its stops, smooth and never beyond them: it rests where it turns back.</summary>
sealed class Track(List<(float Time, Vector3 Value)> stops)
{
    public Vector3 At(float time)
    {
        if (time <= stops[0].Time)
            return stops[0].Value;
        for (var i = 1; i < stops.Count; i++)
        {
            if (time <= stops[i].Time)
            {
                var length = stops[i].Time - stops[i - 1].Time;
                var part = (time - stops[i - 1].Time) / length;
                var square = part * part;
                var cube = part * part * part;
                return stops[i - 1].Value * (2 * cube - 3 * square + 1) + stops[i].Value * (3 * square - 2 * cube) +
                    Slope(i - 1) * length * (cube - 2 * square + part) + Slope(i) * length * (cube - square);
            }
        }
        return stops[^1].Value;
    }

    Vector3 Slope(int i)
    {
        if (i == 0 || i == stops.Count - 1)
            return Vector3.Zero;
        var before = (stops[i].Value - stops[i - 1].Value) / (stops[i].Time - stops[i - 1].Time);
        var after = (stops[i + 1].Value - stops[i].Value) / (stops[i + 1].Time - stops[i].Time);
        return new(Steady(before.X, after.X), Steady(before.Y, after.Y), Steady(before.Z, after.Z));
    }

    static float Steady(float before, float after) => before * after <= 0 ? 0 : 2 * before * after / (before + after);
}
