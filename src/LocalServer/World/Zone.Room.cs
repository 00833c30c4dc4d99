using System.Numerics;

namespace LocalServer;

// Looks for free positions, at which a character does not stand inside another.
public sealed partial class Zone
{
    /// <summary>Metres to keep between two characters.</summary>
    const float PersonalSpace = 1.3f;
    const int MaxTries = 12;

    /// <summary>Returns a random position near the centre, if possible away from other characters.</summary>
    /// <param name="walker">an actor that needs a free straight path to the position, or null</param>
    public Vector3 RoomAround(Vector3 centre, float radius, Actor? walker = null)
    {
        var place = Ground.RandomRestingPlace(centre, radius);
        for (var tries = 1; tries < MaxTries && IsTaken(place, walker); tries++)
            place = Ground.RandomRestingPlace(centre, radius);
        return place;
    }

    bool IsTaken(Vector3 place, Actor? walker) =>
        _actors.Exists(other => other != walker && other.IsSpawned && IsInTheWay(other, walker, place));

    static bool IsInTheWay(Actor other, Actor? walker, Vector3 place)
    {
        if (Vector3.Distance(other.Goal, place) < PersonalSpace)
            return true;
        if (walker is null || other.IsWalking || walker.DistanceTo(other) < PersonalSpace)
            return false;
        var way = place - walker.Position;
        // Fraction of the way at which the walker is nearest to the other actor.
        var part = Math.Clamp(Vector3.Dot(other.Position - walker.Position, way) / Math.Max(way.LengthSquared(), 0.01f), 0, 1);
        var nearestOnWay = walker.Position + way * part;
        return Vector3.Distance(other.Position, nearestOnWay) < PersonalSpace;
    }
}
