using System.Numerics;
using VYRShareLib;

namespace Builder.Zones;

/// <summary>Divides the walkable ground and the rivers of a zone into convex pieces for the navmesh.</summary>
sealed class WalkableGround
{
    /// <summary>Slope from which the ground is not walkable; 1 is 45 degrees.</summary>
    const float Steep = 0.85f;

    /// <summary>Distance in metres that the middle of a character keeps from obstacles.</summary>
    const float BodyRadius = 0.45f;

    /// <summary>Maximum side length of a piece of the walkable ground, in metres.</summary>
    const int LargestPiece = 8;

    /// <summary>Distance in metres below which an obstacle counts as running through a square's middle.</summary>
    const float AtMiddle = 0.25f;

    /// <summary>Metres around obstacles in which vertices are updated. Below 1, some would be missed.</summary>
    const float ToNextVertex = 1.5f;

    /// <summary>Value of <see cref="freeDistance"/> that blocks a vertex, but little ground around it.</summary>
    const float JustBelowZero = -0.01f;

    /// <summary>Maximum width and height in metres of steep river banks, which flyers can cross.</summary>
    const float Bank = 5, HighBank = 3;

    readonly Terrain terrain;

    /// <summary>Approximate distance in metres from each vertex to unwalkable ground; 0 or less on such ground.</summary>
    readonly float[,] freeDistance;

    /// <summary>Whether a vertex lies in a deep river or on its steep bank. False in the sea.</summary>
    readonly bool[,] isWater;

    /// <summary>Whether an obstacle runs through the middle of a one-metre square.</summary>
    readonly bool[,] isCrossed;

    readonly List<(Vector2 Low, Vector2 High, int Gate)> gates;

    WalkableGround(ZoneElement recipe, Terrain terrain, IEnumerable<Placement> placements, WalkObstacles walkObstacles)
    {
        this.terrain = terrain;
        freeDistance = new float[terrain.Width + 1, terrain.Depth + 1];
        isWater = new bool[terrain.Width + 1, terrain.Depth + 1];
        isCrossed = new bool[terrain.Width + 1, terrain.Depth + 1];
        gates = [.. recipe.Children.Where(element => element.Kind == "gate").Select(element => (element.Place("from"), element.Place("to"), (int)element.Number("id")))];
        MeasureTerrain(recipe);
        foreach (var placement in placements)
        {
            if (placement is { IsPassage: true, IsSoft: false })
                Open(placement);
        }
        // Must come after Open, so that obstacles on bridges still block walkers.
        foreach (var placement in placements)
        {
            if (placement.IsPassage || placement.IsSoft)
                continue;
            foreach (var outline in walkObstacles.Of(placement))
                Block(outline);
            foreach (var (x, z) in walkObstacles.Within(placement))
                Block([new Vector2(x, z)]);
            foreach (var outline in walkObstacles.Of(placement))
                BlockBetween(outline);
        }
    }

    public static List<GroundPiece> Cut(ZoneElement recipe, Terrain terrain, IReadOnlyCollection<Placement> placements, WalkObstacles walkObstacles) =>
        new WalkableGround(recipe, terrain, placements, walkObstacles).Cut();

    /// <summary>Estimates each vertex's distance from unwalkable ground, and marks rivers.</summary>
    void MeasureTerrain(ZoneElement recipe)
    {
        // Ground above "top" metres is not walkable, such as rock around halls.
        var top = recipe.Number("top", 1000);
        (Vector2[] Way, float Reach)[] rivers =
            [.. recipe.Children.Where(element => element.Kind == "river").Select(element => (Lines.Soften(element.Places("way")), element.Number("width") / 2 + Bank))];
        // Glow is above 0 in zones with molten rock, in which characters cannot wade.
        var wading = terrain.Soil.Glow > 0 ? 0 : Terrain.Wading;
        for (var x = 0; x <= terrain.Width; x++)
        {
            for (var z = 0; z <= terrain.Depth; z++)
            {
                var height = terrain.Height(x, z);
                // The factors turn differences in height and slope into rough distances.
                freeDistance[x, z] = MathF.Min((height + wading) * 1.5f, MathF.Min((Steep - terrain.Climb(x, z)) * 3, top - height));
                var place = new Vector2(x, z);
                isWater[x, z] = freeDistance[x, z] <= 0 && height < HighBank
                    && rivers.Any(river => Vector2.Distance(Lines.Nearest(river.Way, place), place) < river.Reach);
            }
        }
    }

    /// <summary>Makes a bridge walkable, whatever is below it. Its rails are obstacles.</summary>
    void Open(Placement bridge)
    {
        var rail = 0.95f * bridge.Size;
        var end = Placements.BridgeEnd * bridge.Size;
        // The ground beyond each end must be walkable too, to connect to the bridge.
        var length = end + 1.5f;
        Matrix4x4.Invert(Matrix4x4.CreateRotationY(bridge.Turn * MathF.PI / 180), out var toBridge);
        Visit(new Vector2(bridge.Place.X, bridge.Place.Z), length + 1, (x, z) =>
        {
            // Distances from the middle of the bridge: X across it, Z along it.
            var own = Vector3.Abs(Vector3.Transform(new Vector3(x - bridge.Place.X, 0, z - bridge.Place.Z), toBridge));
            var inside = MathF.Min(rail - BodyRadius - own.X, length - own.Z);
            if (own.Z >= length)
                return;
            var isBeyondEnd = own.Z >= end;
            var isBetweenRails = own.X < rail;
            if (isBeyondEnd)
                freeDistance[x, z] = MathF.Max(freeDistance[x, z], inside);
            else if (isBetweenRails)
                freeDistance[x, z] = inside;
            else
                freeDistance[x, z] = MathF.Min(freeDistance[x, z], own.X - rail - BodyRadius);
        });
    }

    /// <summary>Lowers <see cref="freeDistance"/> of the vertices around an obstacle to their distance from it, minus <see cref="BodyRadius"/>.</summary>
    void Block(Vector2[] outline)
    {
        var low = outline.Aggregate(Vector2.Min);
        var high = outline.Aggregate(Vector2.Max);
        Visit((low + high) / 2, Vector2.Distance(low, high) / 2 + BodyRadius + ToNextVertex, (x, z) =>
        {
            var distance = DistanceTo(outline, new Vector2(x, z)) - BodyRadius;
            // Obstacles in rivers, such as piers, do not count as water.
            isWater[x, z] &= distance > 0;
            freeDistance[x, z] = MathF.Min(freeDistance[x, z], distance);
        });
    }

    /// <summary>Blocks two neighbouring vertices if a thin wall runs halfway between them. <see cref="Block"/> misses such walls.</summary>
    void BlockBetween(Vector2[] outline)
    {
        var low = outline.Aggregate(Vector2.Min);
        var high = outline.Aggregate(Vector2.Max);
        Visit((low + high) / 2, Vector2.Distance(low, high) / 2 + ToNextVertex, (x, z) =>
        {
            // Marks squares that a wall divides, so that CutEdge separates both sides.
            isCrossed[x, z] |= DistanceTo(outline, new Vector2(x + 0.5f, z + 0.5f)) < AtMiddle;
            Close(Math.Min(x + 1, terrain.Width), z);
            Close(x, Math.Min(z + 1, terrain.Depth));

            void Close(int nextX, int nextZ)
            {
                var areOpen = freeDistance[x, z] > 0 && freeDistance[nextX, nextZ] > 0;
                // Walls farther from the edge's middle are near a vertex: Block has found them.
                const float MaxFromMiddle = 0.5f - BodyRadius;
                if (!areOpen || DistanceTo(outline, new Vector2(x + nextX, z + nextZ) / 2) > MaxFromMiddle)
                    return;
                freeDistance[x, z] = JustBelowZero;
                freeDistance[nextX, nextZ] = JustBelowZero;
            }
        });
    }

    /// <summary>Returns the distance of a place from a convex outline, 0 within it.</summary>
    static float DistanceTo(Vector2[] outline, Vector2 place)
    {
        var nearest = float.MaxValue;
        var isLeftOfAny = false;
        var isRightOfAny = false;
        for (var i = 0; i < outline.Length; i++)
        {
            var a = outline[i];
            var b = outline[(i + 1) % outline.Length];
            nearest = MathF.Min(nearest, Vector2.Distance(Lines.Nearest(a, b, place), place));
            var side = (b.X - a.X) * (place.Y - a.Y) - (b.Y - a.Y) * (place.X - a.X);
            isLeftOfAny |= side > 0;
            isRightOfAny |= side < 0;
        }
        var isWithin = isLeftOfAny != isRightOfAny;
        return isWithin ? 0 : nearest;
    }

    /// <summary>Visits all vertices in a square around a place.</summary>
    void Visit(Vector2 middle, float reach, Action<int, int> visit)
    {
        for (var x = Math.Max(0, (int)(middle.X - reach)); x <= Math.Min(terrain.Width, middle.X + reach); x++)
        {
            for (var z = Math.Max(0, (int)(middle.Y - reach)); z <= Math.Min(terrain.Depth, middle.Y + reach); z++)
                visit(x, z);
        }
    }

    /// <summary>Divides the ground into pieces, large squares first and the edges last.</summary>
    List<GroundPiece> Cut()
    {
        var pieces = new List<GroundPiece>();
        var isDone = new bool[terrain.Width, terrain.Depth];
        for (var size = LargestPiece; size >= 1; size /= 2)
        {
            for (var x = 0; x + size <= terrain.Width; x += size)
            {
                for (var z = 0; z + size <= terrain.Depth; z += size)
                {
                    // One corner is enough: earlier pieces cover the whole square or none of it.
                    if (isDone[x, z] || !IsUniform(x, z, size))
                        continue;
                    var (width, depth) = size > 1 ? (size, size) : Extend(isDone, x, z);
                    // An unwalkable square is water here: IsUniform rejects all other unwalkable ones.
                    var topography = IsClosed(x, z) ? AStarNode.topographyWater : 0;
                    pieces.Add(new GroundPiece([At(x, z), At(x, z + depth), At(x + width, z + depth), At(x + width, z)], topography, GateAt(x, z)));
                    for (var i = 0; i < width * depth; i++)
                        isDone[x + i % width, z + i / width] = true;
                }
            }
        }
        for (var x = 0; x < terrain.Width; x++)
        {
            for (var z = 0; z < terrain.Depth; z++)
            {
                if (!isDone[x, z])
                    CutEdge(pieces, x, z);
            }
        }
        return pieces;
    }

    /// <summary>Returns the size of a rectangle of uniform ground from (x, z).</summary>
    (int Width, int Depth) Extend(bool[,] isDone, int x, int z)
    {
        var width = 1;
        while (width < LargestPiece && Fits(x + width, z))
            width++;
        var depth = 1;
        while (depth < LargestPiece && Enumerable.Range(x, width).All(column => Fits(column, z + depth)))
            depth++;
        return (width, depth);

        bool Fits(int column, int row)
        {
            if (column >= terrain.Width || row >= terrain.Depth || isDone[column, row])
                return false;
            return IsUniform(column, row, 1) && IsClosed(column, row) == IsClosed(x, z) && GateAt(column, row) == GateAt(x, z);
        }
    }

    /// <summary>Whether a vertex is not walkable, for example in deep water.</summary>
    bool IsClosed(int x, int z) => freeDistance[x, z] <= 0;

    /// <summary>Whether a square is all walkable or all water, and no gate's border crosses it.</summary>
    bool IsUniform(int x, int z, int size)
    {
        var isClosed = IsClosed(x, z);
        var gate = GateAt(x, z);
        for (var u = 0; u <= size; u++)
        {
            for (var v = 0; v <= size; v++)
            {
                var isSame = IsClosed(x + u, z + v) == isClosed && (!isClosed || isWater[x + u, z + v]);
                var isOtherGate = u < size && v < size && GateAt(x + u, z + v) != gate;
                if (!isSame || isOtherGate)
                    return false;
            }
        }
        return true;
    }

    /// <summary>Adds the land and water pieces of a square at the edge of the walkable ground.</summary>
    void CutEdge(List<GroundPiece> pieces, int x, int z)
    {
        (int X, int Z)[] corners = [(x, z), (x, z + 1), (x + 1, z + 1), (x + 1, z)];
        List<GroundPoint> dry = [], wet = [];
        var isShore = corners.All(corner => freeDistance[corner.X, corner.Z] > 0 || isWater[corner.X, corner.Z]);
        for (var i = 0; i < 4; i++)
        {
            var from = corners[i];
            var to = corners[(i + 1) % 4];
            var isDry = freeDistance[from.X, from.Z] > 0;
            (isDry ? dry : wet).Add(At(from.X, from.Z));
            var isNextDry = freeDistance[to.X, to.Z] > 0;
            if (isDry == isNextDry)
                continue;
            var edge = Edge(from, to);
            dry.Add(edge);
            wet.Add(edge);
        }
        // A wall separates two opposite walkable corners: each gets its own triangle.
        if (dry.Count == 6 && isCrossed[x, z])
        {
            var isFirstDry = freeDistance[x, z] > 0;
            pieces.Add(new GroundPiece(isFirstDry ? [dry[5], dry[0], dry[1]] : [dry[0], dry[1], dry[2]], Topography: 0, GateAt(x, z)));
            pieces.Add(new GroundPiece(isFirstDry ? [dry[2], dry[3], dry[4]] : [dry[3], dry[4], dry[5]], Topography: 0, GateAt(x, z)));
        }
        else if (dry.Count >= 3)
        {
            pieces.Add(new GroundPiece([.. dry], Topography: 0, GateAt(x, z)));
        }
        // Adds no water if only two opposite corners are land, because it would overlap the land.
        if (isShore && (wet.Count is 3 or 4 or 5) && dry.Count < 6)
            pieces.Add(new GroundPiece([.. wet], AStarNode.topographyWater, GateAt(x, z)));
    }

    /// <summary>Returns the point between a and b at which the walkable ground ends.</summary>
    GroundPoint Edge((int X, int Z) a, (int X, int Z) b)
    {
        // Calculates from the same end for both squares, to avoid rounding differences.
        if (a.X + a.Z > b.X + b.Z)
            (a, b) = (b, a);
        var from = freeDistance[a.X, a.Z];
        var to = freeDistance[b.X, b.Z];
        // Stays away from the vertices, to avoid narrow triangles.
        var along = Math.Clamp(from / (from - to), 0.1f, 0.9f);
        return GroundPoint.At(float.Lerp(a.X, b.X, along), float.Lerp(a.Z, b.Z, along));
    }

    static GroundPoint At(int x, int z) => GroundPoint.At(x, z);

    /// <summary>Returns the id of the gate that a square belongs to; 0 outside all gates.</summary>
    int GateAt(int x, int z)
    {
        foreach (var (low, high, gate) in gates)
        {
            if (x + 0.5f > low.X && x + 0.5f < high.X && z + 0.5f > low.Y && z + 0.5f < high.Y)
                return gate;
        }
        return 0;
    }
}
