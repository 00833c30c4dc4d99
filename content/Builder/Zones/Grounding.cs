using System.Numerics;

namespace Builder.Zones;

/// <summary>Lowers a zone's models onto the ground, and finds those that cannot stand there.</summary>
sealed class Grounding(string zone, Terrain terrain, WalkObstacles models)
{
    /// <summary>Maximum fraction of a solid model's triangles that may lie within another.</summary>
    const float MaxOverlap = 0.05f;

    /// <summary>Maximum depth in metres to which most models may sink into a slope.</summary>
    const float MaxSinking = 0.45f;

    /// <summary>Soft models (<see cref="Placement.IsSoft"/>) lower than this, in metres, are not sunk into slopes, because the ground would hide them.</summary>
    const float FlatHeight = 0.3f;

    /// <summary>Maximum height in metres at which an edge of a flat model may hang over a slope.</summary>
    const float MaxFlatGap = 0.2f;

    /// <summary>Models that may overlap each other and pieces of rows. Walls, for example, run into towers.</summary>
    static readonly string[] joined = ["castle_wall", "castle_gate", "tower", "web"];

    /// <summary>Returns the placements at their final heights, without scattered models that do not fit.</summary>
    public List<Placement> Settle(IEnumerable<Placement> placements)
    {
        var all = new List<Placement>();
        // SettleSolid adds each solid model, so that later ones keep clear of it.
        var solid = new List<Prop>();
        // Scattered models come last, so that they give way to all others.
        foreach (var placement in placements.OrderBy(placement => placement.IsScattered))
        {
            if (Settle(placement, solid) is { } settled)
                all.Add(settled);
        }
        return all;
    }

    /// <summary>Returns the placement at its final height. Null if a scattered model does not fit.</summary>
    /// <param name="solid">the solid models so far, to which this one may be added</param>
    Placement? Settle(Placement placement, List<Prop> solid)
    {
        if (placement.IsLandmark)
            return Lower(placement, new Prop(placement, models.Load(placement.Model)).GapBelowEdges(terrain));
        // Bridges, floors and soft rows, such as carpets, keep their height.
        if (placement.IsPassage || (placement.IsSoft && placement.IsPieceOfRow))
            return placement;
        return placement.IsSoft ? SettleSoft(placement) : SettleSolid(placement, solid);
    }

    /// <summary>Lowers a model onto the ground unless it is flat. Returns null if a scattered model does not fit.</summary>
    Placement? SettleSoft(Placement placement)
    {
        var mesh = models.Load(placement.Model);
        var gap = new Prop(placement, mesh).GapBelow(terrain);
        var isFlat = mesh.Bounds.Size.Y * placement.Size < FlatHeight;
        var maxGap = isFlat ? MaxFlatGap : MaxSinking;
        if (gap > maxGap)
        {
            if (placement.IsScattered)
                return null;
            throw Hangs(placement, gap);
        }
        return isFlat ? placement : Lower(placement, gap);
    }

    Placement? SettleSolid(Placement placement, List<Prop> solid)
    {
        var prop = new Prop(placement, models.Load(placement.Model));
        var fault = FaultOf(prop, solid);
        if (fault != null)
            return placement.IsScattered ? null : throw new ZoneSourceException($"{zone}: {NameOf(placement)} {fault}");
        solid.Add(prop);
        var gap = prop.GapBelow(terrain);
        var maySinkDeeper = placement.IsScattered || placement.IsPieceOfRow;
        if (gap > MaxSinking && !maySinkDeeper)
            throw Hangs(placement, gap);
        return Lower(placement, gap);
    }

    /// <summary>Returns an error if a solid model stands in another model or in water; otherwise null.</summary>
    string? FaultOf(Prop prop, List<Prop> solid)
    {
        var placement = prop.Placement;
        if (solid.Find(other => !Joins(placement, other.Placement) && prop.OverlapWith(other) > MaxOverlap) is { } other)
            return $"stands in {NameOf(other.Placement)}";
        return terrain.Height(new Vector2(placement.Place.X, placement.Place.Z)) < 0 ? "stands in the water" : null;
    }

    static Placement Lower(Placement placement, float metres) => placement with { Place = placement.Place - new Vector3(0, metres, 0) };

    ZoneSourceException Hangs(Placement placement, float gap) =>
        new($"{zone}: {NameOf(placement)} has a foot {gap:0.0} m in the air; a plateau would give it level ground");

    static bool Joins(Placement one, Placement other) => IsJoined(one) && IsJoined(other);

    static bool IsJoined(Placement placement) => placement.IsPieceOfRow || Array.IndexOf(joined, placement.Model) >= 0;

    static string NameOf(Placement placement) => FormattableString.Invariant($"the {placement.Model} at {placement.Place.X:0.#} {placement.Place.Z:0.#}");
}
