using System.Numerics;
using System.Text;

namespace Builder.Zones;

/// <summary>A zone's roads as a graph of points and lines, which pathfinding follows over long distances.</summary>
sealed class RoadNet
{
    /// <summary>Header of the road file. <see cref="VYRShareLib.VYRPathLineData"/> rejects files with another header.</summary>
    const string Header = "vyrPathLineData";
    const int Version = 1;

    /// <summary>Minimum distance in metres between a road's points, except at junctions and ends.</summary>
    const float Step = 9;

    /// <summary>Points closer than this, in metres, are merged, so that roads with a common point are connected.</summary>
    const float SamePoint = 3;

    /// <summary>Maximum distance in metres between two roads at a junction. A smaller value could miss crossings.</summary>
    const float JunctionDistance = 1;

    /// <summary>Maximum metres between a navmesh triangle's centre and its road point.</summary>
    const float Reach = 14;

    /// <summary>Offset in metres that keeps most points off the edges of navmesh triangles.</summary>
    static readonly Vector2 OffGrid = new(0.137f, 0.219f);

    public List<Vector2> Points { get; } = [];

    /// <summary>Pairs of indices into <see cref="Points"/>.</summary>
    public HashSet<(int, int)> Lines { get; } = [];

    public RoadNet(ZoneElement recipe)
    {
        var ways = recipe.Children.Where(element => element.Kind == "road").Select(road => Zones.Lines.Soften(road.Places("way"))).ToArray();
        foreach (var way in ways)
        {
            var last = AddPoint(way[0]);
            float sinceLast = 0;
            for (var i = 1; i < way.Length; i++)
            {
                sinceLast += Vector2.Distance(way[i - 1], way[i]);
                // Both roads get a point at a junction. AddPoint merges the two.
                var isJunction = ways.Any(other => other != way && Vector2.Distance(Zones.Lines.Nearest(other, way[i]), way[i]) < JunctionDistance);
                if (sinceLast < Step && i < way.Length - 1 && !isJunction)
                    continue;
                var next = AddPoint(way[i]);
                if (next != last)
                    Lines.Add((last, next));
                last = next;
                sinceLast = 0;
            }
        }
    }

    /// <summary>Returns the index of the point at a place, and adds it if there is none.</summary>
    int AddPoint(Vector2 place)
    {
        var known = Points.FindIndex(point => Vector2.Distance(point, place) < SamePoint);
        if (known >= 0)
            return known;
        Points.Add(place + OffGrid);
        return Points.Count - 1;
    }

    /// <summary>Writes the road graph, and links nearby navmesh triangles to it. Point ids start at 1.</summary>
    public byte[] Write(GroundMesh mesh)
    {
        var stream = new MemoryStream();
        var writer = new BinaryWriter(stream);
        writer.Write(Encoding.Unicode.GetBytes(Header));
        writer.Write(Version);
        writer.Write(Points.Count);
        for (var i = 0; i < Points.Count; i++)
        {
            writer.Write(i + 1);
            writer.Write(Points[i].X);
            writer.Write(0f);
            writer.Write(Points[i].Y);
        }
        writer.Write(Lines.Count);
        foreach (var (a, b) in Lines)
        {
            writer.Write(a + 1);
            writer.Write(b + 1);
        }
        var linked = mesh.Triangles.Select(triangle => (triangle.Index, PointId: NearestId(triangle))).Where(pair => pair.PointId > 0).ToArray();
        writer.Write(linked.Length);
        foreach (var (triangle, pointId) in linked)
        {
            writer.Write(triangle);
            writer.Write(pointId);
        }
        return stream.ToArray();
    }

    /// <summary>Returns the id of the nearest road point; 0 if none is within <see cref="Reach"/>.</summary>
    int NearestId(GroundTriangle triangle)
    {
        var centre = new Vector2(triangle.Centre.X, triangle.Centre.Z) / GroundPoint.PerMetre;
        var nearest = -1;
        var least = Reach;
        for (var i = 0; i < Points.Count; i++)
        {
            var distance = Vector2.Distance(Points[i], centre);
            if (distance < least)
            {
                nearest = i;
                least = distance;
            }
        }
        return nearest + 1;
    }
}
