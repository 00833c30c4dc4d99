namespace Builder.Zones;

/// <summary>Removes T-junctions between pieces of the navmesh, so that neighbours share whole edges.</summary>
sealed class GridLines
{
    readonly Dictionary<int, int[]> columns, rows;

    public GridLines(IEnumerable<GroundPiece> pieces)
    {
        var points = pieces.SelectMany(piece => piece.Outline).Distinct().ToArray();
        columns = Sort(points, point => point.X, point => point.Z);
        rows = Sort(points, point => point.Z, point => point.X);
    }

    static Dictionary<int, int[]> Sort(GroundPoint[] points, Func<GroundPoint, int> line, Func<GroundPoint, int> position) =>
        points.GroupBy(line, position).ToDictionary(group => group.Key, group => group.Order().ToArray());

    /// <summary>Returns the outline plus other pieces' corners on its sides along x or z.</summary>
    public List<GroundPoint> AddPointsBetween(GroundPoint[] outline)
    {
        var all = new List<GroundPoint>();
        for (var i = 0; i < outline.Length; i++)
        {
            var a = outline[i];
            var b = outline[(i + 1) % outline.Length];
            all.Add(a);
            if (a.X == b.X)
                AddBetween(all, columns[a.X], a.Z, b.Z, z => new GroundPoint(a.X, z));
            else if (a.Z == b.Z)
                AddBetween(all, rows[a.Z], a.X, b.X, x => new GroundPoint(x, a.Z));
        }
        return all;
    }

    /// <summary>Adds the points on a line between the coordinates <paramref name="from"/> and <paramref name="to"/>, nearest to <paramref name="from"/> first.</summary>
    /// <param name="positions">sorted coordinates of all points on the line</param>
    static void AddBetween(List<GroundPoint> all, int[] positions, int from, int to, Func<int, GroundPoint> create)
    {
        var step = Math.Sign(to - from);
        for (var i = Array.BinarySearch(positions, from) + step; i >= 0 && i < positions.Length && positions[i] != to; i += step)
            all.Add(create(positions[i]));
    }
}
