namespace Builder.Zones;

/// <summary>Joins pieces of ground to a navigation mesh in which neighbours share whole edges.</summary>
sealed class GroundMesh
{
    /// <summary>As many regions as a node can tell apart.</summary>
    const int MaxRegions = 511;

    readonly Dictionary<GroundPoint, int> numbers = [];
    readonly List<GroundPoint> vertices = [];

    public IReadOnlyList<GroundPoint> Vertices => vertices;
    public List<GroundTriangle> Triangles { get; private set; } = [];

    /// <summary>The gate of each region; regions count from 1.</summary>
    public List<int> RegionGates { get; } = [];

    /// <param name="isWhole">Ground that is cut off from the largest part, such as the floors of closed houses, is left out.</param>
    public GroundMesh(IReadOnlyCollection<GroundPiece> pieces, bool isWhole = false)
    {
        var lines = new GridLines(pieces);
        foreach (var piece in pieces)
            Divide(lines.AddPointsBetween(piece.Outline), piece);
        Connect();
        if (isWhole)
            DropIslands();
        for (var i = 0; i < Triangles.Count; i++)
            Triangles[i].Index = i;
        FindRegions();
    }

    public GroundPoint Corner(GroundTriangle triangle, int corner) => vertices[triangle.Corners[corner]];

    void Divide(List<GroundPoint> outline, GroundPiece piece)
    {
        if (outline.Count <= 4)
        {
            for (var i = 2; i < outline.Count; i++)
                Add(outline[0], outline[i - 1], outline[i], piece);
            return;
        }
        // Points within a straight side would make triangles without area, unless all meet in the middle.
        var middle = new GroundPoint((int)outline.Average(point => (double)point.X), (int)outline.Average(point => (double)point.Z));
        for (var i = 0; i < outline.Count; i++)
            Add(middle, outline[i], outline[(i + 1) % outline.Count], piece);
    }

    void Add(GroundPoint a, GroundPoint b, GroundPoint c, GroundPiece piece)
    {
        var area = (long)(b.X - a.X) * (c.Z - a.Z) - (long)(c.X - a.X) * (b.Z - a.Z);
        if (area == 0)
            return;
        if (area > 0)
            (b, c) = (c, b);
        Triangles.Add(new GroundTriangle(Number(a), Number(b), Number(c), piece)
        {
            Centre = new GroundPoint((int)(((long)a.X + b.X + c.X) / 3), (int)(((long)a.Z + b.Z + c.Z) / 3)),
        });
    }

    int Number(GroundPoint point)
    {
        if (!numbers.TryGetValue(point, out var number))
        {
            numbers[point] = number = vertices.Count;
            vertices.Add(point);
        }
        return number;
    }

    void Connect()
    {
        var edges = new Dictionary<(int, int), GroundTriangle>();
        foreach (var triangle in Triangles)
        {
            for (var i = 0; i < 3; i++)
            {
                int a = triangle.Corners[i], b = triangle.Corners[(i + 1) % 3];
                if (!edges.Remove((Math.Min(a, b), Math.Max(a, b)), out var other))
                {
                    edges[(Math.Min(a, b), Math.Max(a, b))] = triangle;
                    continue;
                }
                triangle.Neighbours.Add(other);
                other.Neighbours.Add(triangle);
            }
        }
    }

    void DropIslands()
    {
        var seen = new HashSet<GroundTriangle>();
        var islands = new List<List<GroundTriangle>>();
        foreach (var triangle in Triangles)
        {
            if (!seen.Contains(triangle))
                islands.Add(Spread(triangle, seen.Add, (_, _) => true));
        }
        var largest = islands.MaxBy(island => island.Sum(Area))!.ToHashSet();
        Triangles = [.. Triangles.Where(largest.Contains)];
        DropVertices();
    }

    void DropVertices()
    {
        GroundPoint[] all = [.. vertices];
        numbers.Clear();
        vertices.Clear();
        foreach (var triangle in Triangles)
        {
            for (var i = 0; i < 3; i++)
                triangle.Corners[i] = Number(all[triangle.Corners[i]]);
        }
    }

    float Area(GroundTriangle triangle)
    {
        GroundPoint a = Corner(triangle, 0), b = Corner(triangle, 1), c = Corner(triangle, 2);
        return Math.Abs((long)(b.X - a.X) * (c.Z - a.Z) - (long)(c.X - a.X) * (b.Z - a.Z)) / 2e6f;
    }

    void FindRegions()
    {
        foreach (var triangle in Triangles)
        {
            if (triangle.Region != 0)
                continue;
            RegionGates.Add(triangle.Gate);
            if (RegionGates.Count > MaxRegions)
                throw new ZoneSourceException($"The ground falls into more than {MaxRegions} parts");
            Spread(triangle, Mark, (from, to) => from.Gate == to.Gate && (from.LeadsWalkersTo(to) || (!from.IsDry && !to.IsDry)));
        }

        bool Mark(GroundTriangle triangle)
        {
            if (triangle.Region != 0)
                return false;
            triangle.Region = RegionGates.Count;
            return true;
        }
    }

    /// <summary>All that hangs together with a triangle.</summary>
    static List<GroundTriangle> Spread(GroundTriangle first, Func<GroundTriangle, bool> mark, Func<GroundTriangle, GroundTriangle, bool> leads)
    {
        var found = new List<GroundTriangle> { first };
        mark(first);
        for (var i = 0; i < found.Count; i++)
        {
            foreach (var neighbour in found[i].Neighbours)
            {
                if (leads(found[i], neighbour) && mark(neighbour))
                    found.Add(neighbour);
            }
        }
        return found;
    }
}
