using System.Numerics;

namespace Builder.Zones;

/// <summary>
/// Sees to it that the props of a zone stand as somebody would put them: on the ground, and the solid ones out of the water and not in each other.
/// What stands by chance gives way; what the recipe put so is refused.
/// </summary>
sealed class Grounding(string zone, Terrain terrain, WalkObstacles models)
{
    /// <summary>The share of its surface that a prop may have in another: a bush leans on a wall, a beam rests on a pillar.</summary>
    const float Touch = 0.05f;

    /// <summary>Metres that a single prop may be sunk into a slope. Walls and rocks may lose more.</summary>
    const float Deepest = 0.45f;

    /// <summary>What is lower than this lies flat. It can't be sunk, and hangs over a slope from so many metres on.</summary>
    const float Flat = 0.3f, FlatAir = 0.2f;

    /// <summary>Walls run into these, and webs hang on walls.</summary>
    static readonly string[] joined = ["castle_wall", "castle_gate", "tower", "web"];

    public List<Placement> Settle(IEnumerable<Placement> placements)
    {
        var all = new List<Placement>();
        var solid = new List<Prop>();
        // What the recipe put there comes first, and keeps its place.
        foreach (var placement in placements.OrderBy(placement => placement.IsWild))
        {
            if (placement.IsLandmark)
            {
                all.Add(placement with { Place = placement.Place - new Vector3(0, new Prop(placement, models.Load(placement.Model)).AirBelowEdges(terrain), 0) });
                continue;
            }
            if (placement.IsPassage || (placement.IsSoft && placement.IsPiece))
            {
                all.Add(placement);
                continue;
            }
            var prop = new Prop(placement, models.Load(placement.Model));
            if (placement.IsSoft)
            {
                var air = prop.Air(terrain);
                var isFlat = models.Load(placement.Model).Bounds.Size.Y * placement.Size < Flat;
                if (air <= (isFlat ? FlatAir : Deepest))
                    all.Add(isFlat ? placement : placement with { Place = placement.Place - new Vector3(0, air, 0) });
                else if (!placement.IsWild)
                    throw Hangs(placement, air);
                continue;
            }
            if (solid.Find(other => !Joins(placement, other.Placement) && prop.Shared(other) > Touch) is { } other)
            {
                if (placement.IsWild)
                    continue;
                throw new ZoneSourceException($"{zone}: {NameOf(placement)} stands in {NameOf(other.Placement)}");
            }
            if (terrain.Height(new Vector2(placement.Place.X, placement.Place.Z)) < 0)
            {
                if (placement.IsWild)
                    continue;
                throw new ZoneSourceException($"{zone}: {NameOf(placement)} stands in the water");
            }
            solid.Add(prop);
            all.Add(placement with { Place = placement.Place - new Vector3(0, Sinking(prop), 0) });
        }
        return all;
    }

    /// <summary>How deep a prop must stand in a slope so that none of its feet hangs over it.</summary>
    float Sinking(Prop prop)
    {
        var placement = prop.Placement;
        var air = prop.Air(terrain);
        if (air > Deepest && !placement.IsWild && !placement.IsPiece)
            throw Hangs(placement, air);
        return air;
    }

    ZoneSourceException Hangs(Placement placement, float air) =>
        new($"{zone}: {NameOf(placement)} has a foot {air:0.0} m in the air; a plateau would give it level ground");

    static bool Joins(Placement one, Placement other) => IsJoined(one) && IsJoined(other);

    static bool IsJoined(Placement placement) => placement.IsPiece || Array.IndexOf(joined, placement.Model) >= 0;

    static string NameOf(Placement placement) => FormattableString.Invariant($"the {placement.Model} at {placement.Place.X:0.#} {placement.Place.Z:0.#}");
}
