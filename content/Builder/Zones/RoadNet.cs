using System.Numerics;
using System.Text;

namespace Builder.Zones;

/// <summary>The roads of a zone as points and lines. Long ways follow them.</summary>
sealed class RoadNet
{
    const float Step = 9, SamePoint = 3, Reach = 14;

    /// <summary>Corners of the ground lie at whole units: beside them no point falls between two triangles.</summary>
    static readonly Vector2 OffGrid = new(0.137f, 0.219f);

    public List<Vector2> Points { get; } = [];
    public HashSet<(int, int)> Lines { get; } = [];

    public RoadNet(ZoneElement recipe)
    {
        foreach (var road in recipe.Children.Where(element => element.Kind == "road"))
        {
            var way = Zones.Lines.Soften(road.Places("way"));
            var last = Add(way[0]);
            float since = 0;
            for (var i = 1; i < way.Length; i++)
            {
                since += Vector2.Distance(way[i - 1], way[i]);
                if (since < Step && i < way.Length - 1)
                    continue;
                var next = Add(way[i]);
                if (next != last)
                    Lines.Add((last, next));
                last = next;
                since = 0;
            }
        }
    }

    /// <summary>Roads join where they meet.</summary>
    int Add(Vector2 place)
    {
        var known = Points.FindIndex(point => Vector2.Distance(point, place) < SamePoint);
        if (known >= 0)
            return known;
        Points.Add(place + OffGrid);
        return Points.Count - 1;
    }

    /// <summary>Each triangle near a road is served by the nearest point.</summary>
    public byte[] Write(GroundMesh mesh)
    {
        var stream = new MemoryStream();
        var writer = new BinaryWriter(stream);
        writer.Write(Encoding.Unicode.GetBytes("vyrPathLineData"));
        writer.Write(1);
        writer.Write(Points.Count);
        for (var id = 0; id < Points.Count; id++)
        {
            writer.Write(id + 1);
            writer.Write(Points[id].X);
            writer.Write(0f);
            writer.Write(Points[id].Y);
        }
        writer.Write(Lines.Count);
        foreach (var (a, b) in Lines)
        {
            writer.Write(a + 1);
            writer.Write(b + 1);
        }
        var served = mesh.Triangles.Select(triangle => (triangle.Index, Point: Nearest(triangle))).Where(pair => pair.Point > 0).ToArray();
        writer.Write(served.Length);
        foreach (var (triangle, point) in served)
        {
            writer.Write(triangle);
            writer.Write(point);
        }
        return stream.ToArray();
    }

    int Nearest(GroundTriangle triangle)
    {
        var centre = new Vector2(triangle.Centre.X, triangle.Centre.Z) / 1000;
        var nearest = -1;
        var distance = Reach;
        for (var i = 0; i < Points.Count; i++)
        {
            if (Vector2.Distance(Points[i], centre) < distance)
            {
                nearest = i;
                distance = Vector2.Distance(Points[i], centre);
            }
        }
        return nearest + 1;
    }
}
