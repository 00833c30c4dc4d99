namespace Builder.Zones;

/// <summary>Joins pieces of ground into a navmesh in which neighbours share whole edges.</summary>
sealed class GroundMesh
{
    /// <summary>Highest region id that fits into the 9 bits of a navmesh node.</summary>
    const int MaxRegions = 511;

    readonly Dictionary<GroundPoint, int> numbers = [];
    readonly List<GroundPoint> vertices = [];

    public IReadOnlyList<GroundPoint> Vertices => vertices;
    public List<GroundTriangle> Triangles { get; private set; } = [];

    /// <summary>Gate id of each region, or 0. Region 1 is at index 0.</summary>
    public List<int> RegionGates { get; } = [];

    /// <param name="dropsIslands">Whether to keep only the largest connected part of the ground.</param>
    public GroundMesh(IReadOnlyCollection<GroundPiece> pieces, bool dropsIslands = false)
    {
        var lines = new GridLines(pieces);
        foreach (var piece in pieces)
            Divide(lines.AddPointsBetween(piece.Outline), piece);
        Connect();
        if (dropsIslands)
            DropIslands();
        for (var i = 0; i < Triangles.Count; i++)
            Triangles[i].Index = i;
        FindRegions();
    }

    public GroundPoint Corner(GroundTriangle triangle, int corner) => vertices[triangle.Corners[corner]];

    /// <summary>Divides a convex outline into triangles.</summary>
    void Divide(List<GroundPoint> outline, GroundPiece piece)
    {
        // Up to four points are all corners, so all triangles can meet at the first.
        if (outline.Count <= 4)
        {
            for (var i = 2; i < outline.Count; i++)
                AddTriangle(outline[0], outline[i - 1], outline[i], piece);
            return;
        }
        // A new point in the middle avoids triangles without area along straight sides.
        var middle = new GroundPoint((int)outline.Average(point => (double)point.X), (int)outline.Average(point => (double)point.Z));
        for (var i = 0; i < outline.Count; i++)
            AddTriangle(middle, outline[i], outline[(i + 1) % outline.Count], piece);
    }

    void AddTriangle(GroundPoint a, GroundPoint b, GroundPoint c, GroundPiece piece)
    {
        var area = DoubleArea(a, b, c);
        if (area == 0)
            return;
        // Makes the triangle run clockwise as seen from above.
        if (area > 0)
            (b, c) = (c, b);
        Triangles.Add(new GroundTriangle(AddVertex(a), AddVertex(b), AddVertex(c), piece)
        {
            Centre = new GroundPoint((int)(((long)a.X + b.X + c.X) / 3), (int)(((long)a.Z + b.Z + c.Z) / 3)),
        });
    }

    /// <summary>Returns the vertex at a point, and adds it if there is none.</summary>
    int AddVertex(GroundPoint point)
    {
        if (numbers.TryGetValue(point, out var number))
            return number;
        number = vertices.Count;
        numbers[point] = number;
        vertices.Add(point);
        return number;
    }

    /// <summary>Links triangles that share an edge as neighbours.</summary>
    void Connect()
    {
        // Edges of which only one triangle has been found so far.
        var open = new Dictionary<(int, int), GroundTriangle>();
        foreach (var triangle in Triangles)
        {
            for (var i = 0; i < 3; i++)
            {
                var a = triangle.Corners[i];
                var b = triangle.Corners[(i + 1) % 3];
                var edge = (Math.Min(a, b), Math.Max(a, b));
                if (!open.TryGetValue(edge, out var other))
                {
                    open.Add(edge, triangle);
                    continue;
                }
                open.Remove(edge);
                triangle.Neighbours.Add(other);
                other.Neighbours.Add(triangle);
            }
        }
    }

    /// <summary>Removes all triangles that are not connected to the largest part.</summary>
    void DropIslands()
    {
        var seen = new HashSet<GroundTriangle>();
        var islands = new List<List<GroundTriangle>>();
        foreach (var triangle in Triangles)
        {
            if (!seen.Contains(triangle))
                islands.Add(FloodFill(triangle, mark: seen.Add, leads: (_, _) => true));
        }
        var largest = islands.MaxBy(island => island.Sum(Area))!.ToHashSet();
        Triangles = [.. Triangles.Where(largest.Contains)];
        DropVertices();
    }

    /// <summary>Removes the vertices that no triangle uses any more.</summary>
    void DropVertices()
    {
        GroundPoint[] all = [.. vertices];
        numbers.Clear();
        vertices.Clear();
        foreach (var triangle in Triangles)
        {
            for (var i = 0; i < 3; i++)
                triangle.Corners[i] = AddVertex(all[triangle.Corners[i]]);
        }
    }

    /// <summary>Returns the area in square metres.</summary>
    float Area(GroundTriangle triangle) => Math.Abs(DoubleArea(Corner(triangle, 0), Corner(triangle, 1), Corner(triangle, 2))) / 2e6f;

    /// <summary>Returns twice the area of a triangle; negative if it runs clockwise as seen from above.</summary>
    static long DoubleArea(GroundPoint a, GroundPoint b, GroundPoint c) => (long)(b.X - a.X) * (c.Z - a.Z) - (long)(c.X - a.X) * (b.Z - a.Z);

    /// <summary>Assigns ids to the connected regions. Land and water never share one, nor do two gates.</summary>
    void FindRegions()
    {
        foreach (var triangle in Triangles)
        {
            if (triangle.Region != 0)
                continue;
            RegionGates.Add(triangle.Gate);
            var region = RegionGates.Count;
            if (region > MaxRegions)
                throw new ZoneSourceException($"The ground falls into more than {MaxRegions} parts");
            FloodFill(triangle, found => Mark(found, region), AreInOneRegion);
        }

        static bool Mark(GroundTriangle triangle, int region)
        {
            if (triangle.Region != 0)
                return false;
            triangle.Region = region;
            return true;
        }

        static bool AreInOneRegion(GroundTriangle from, GroundTriangle to)
        {
            // Water and canyons, which only flyers can enter, never share a region with land.
            var leadsFlyers = !from.IsDry && !to.IsDry;
            return from.Gate == to.Gate && (from.LeadsWalkersTo(to) || leadsFlyers);
        }
    }

    /// <summary>Returns all triangles that are connected to the first one.</summary>
    /// <param name="mark">marks a triangle as found; false if it was marked before</param>
    /// <param name="leads">whether the search goes on from a triangle to its neighbour</param>
    static List<GroundTriangle> FloodFill(GroundTriangle first, Func<GroundTriangle, bool> mark, Func<GroundTriangle, GroundTriangle, bool> leads)
    {
        var found = new List<GroundTriangle> { first };
        mark(first);
        for (var i = 0; i < found.Count; i++)
        {
            foreach (var neighbour in found[i].Neighbours)
            {
                if (!leads(found[i], neighbour))
                    continue;
                var isNew = mark(neighbour);
                if (isNew)
                    found.Add(neighbour);
            }
        }
        return found;
    }
}
