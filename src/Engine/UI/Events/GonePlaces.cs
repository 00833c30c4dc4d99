using System.Numerics;

namespace Engine;

/// <summary>Where something could be clicked until it went by itself: the click that comes a moment too late was meant for that.</summary>
static class GonePlaces
{
    static readonly List<(SceneObject Gone, Vector2 Min, Vector2 Max, double Until)> Places = [];

    public static void Add(SceneObject going, double seconds)
    {
        Places.RemoveAll(place => place.Until <= Clock.RealTime || place.Gone == going);
        if (seconds <= 0) return;
        foreach (var area in going.AllInChildren<TouchArea>())
        {
            // A frame around buttons takes touches, but nobody means it. Nor does a cover make the whole screen wait.
            if (area.Object.AllInChildren<TouchArea>().Count > 1 || !UIEvents.CanBePressed(area.Object)) continue;
            var (min, max) = area.Bounds;
            if (max.X - min.X < Screen.Width) Places.Add((going, min, max, Clock.RealTime + seconds));
        }
    }

    /// <summary>What has come back is meant again.</summary>
    public static bool Contains(Vector2 pixel)
    {
        foreach (var (gone, min, max, until) in Places)
        {
            if (Clock.RealTime < until && pixel.X >= min.X && pixel.Y >= min.Y && pixel.X <= max.X && pixel.Y <= max.Y
                && !(gone != null && UIEvents.HitAt(pixel) is { } hit && hit.Transform.IsUnder(gone.Transform))) return true;
        }
        return false;
    }

    public static void Clear() => Places.Clear();
}
