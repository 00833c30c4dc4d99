using System.Text;
using VYRShareLib;

namespace Builder.Zones;

/// <summary>Writes the files from which client and servers know the ground.</summary>
static class GroundFile
{
    const string Creator = "Builder";

    /// <summary>A navigation mesh. Its time of creation tells versions apart, so it follows from the ground: the same ground gives the same file.</summary>
    public static byte[] Write(GroundMesh mesh)
    {
        var body = WriteBody(mesh);
        var stream = new MemoryStream();
        var writer = new BinaryWriter(stream);
        WriteWide(writer, Quillmarks.Header);
        writer.Write(Quillmarks.serializeVersion);
        writer.Write(Stamp(body).Ticks);
        writer.Write(Creator.Length);
        writer.Write(Encoding.UTF8.GetBytes(Creator));
        writer.Write(body);
        return stream.ToArray();
    }

    static DateTime Stamp(byte[] body) => new DateTime(2026, 1, 1).AddSeconds(-(double)(Checksum(body) % 300_000_000));

    static uint Checksum(byte[] bytes)
    {
        var sum = 2166136261;
        foreach (var value in bytes)
            sum = (sum ^ value) * 16777619;
        return sum;
    }

    static byte[] WriteBody(GroundMesh mesh)
    {
        var stream = new MemoryStream();
        var writer = new BinaryWriter(stream);
        int minX = mesh.Vertices.Min(point => point.X) / 1000, minZ = mesh.Vertices.Min(point => point.Z) / 1000;
        writer.Write(mesh.Vertices.Max(point => point.X) / 1000 - minX);
        writer.Write(mesh.Vertices.Max(point => point.Z) / 1000 - minZ);
        writer.Write(minX);
        writer.Write(minZ);

        // Everything lies at height 0: the rules see the ground from above.
        writer.Write(mesh.Vertices.Count);
        foreach (var point in mesh.Vertices)
            WritePoint(writer, point);
        writer.Write(mesh.Triangles.Count * 3);
        foreach (var triangle in mesh.Triangles)
            WriteCorners(writer, triangle);
        writer.Write(mesh.Triangles.Count);
        foreach (var triangle in mesh.Triangles)
            WriteNode(writer, triangle);
        writer.Write(0); // notes on gates
        writer.Write(0); // notes on levels
        writer.Write(0); // heights of levels
        WriteRegions(writer, mesh);
        return stream.ToArray();
    }

    static void WriteNode(BinaryWriter writer, GroundTriangle triangle)
    {
        var node = new TriangleMeshNode(triangle.Index) { flags = AStarNode.FlagsWalkableMask, Area = triangle.Region, GateTrigger = triangle.Gate, Topography = triangle.Topography };
        // Walkers may use the first of the connections.
        var neighbours = triangle.Neighbours.OrderByDescending(triangle.LeadsWalkersTo).ToArray();
        writer.Write(node.nodeIndex);
        writer.Write(node.flags);
        WritePoint(writer, triangle.Centre);
        writer.Write(neighbours.Length);
        foreach (var neighbour in neighbours)
            writer.Write(neighbour.Index);
        writer.Write(neighbours.Length);
        foreach (var neighbour in neighbours)
            writer.Write((uint)triangle.Centre.DistanceTo(neighbour.Centre));
        writer.Write(neighbours.Count(triangle.LeadsWalkersTo));
        writer.Write(0); // its point of the roads stands in their own file
        WriteCorners(writer, triangle);
    }

    static void WriteRegions(BinaryWriter writer, GroundMesh mesh)
    {
        writer.Write(mesh.RegionGates.Count);
        for (var region = 1; region <= mesh.RegionGates.Count; region++)
        {
            writer.Write(region);
            writer.Write(mesh.RegionGates[region - 1]);
        }
        var passages = mesh.Triangles
            .SelectMany(from => from.Neighbours.Where(to => to.Region != from.Region && from.LeadsWalkersTo(to)).Select(to => (From: from.Region, to.Gate, To: to.Region)))
            .Distinct().ToLookup(passage => passage.From);
        writer.Write(mesh.RegionGates.Count);
        for (var region = 1; region <= mesh.RegionGates.Count; region++)
        {
            writer.Write(region);
            var gates = passages[region].GroupBy(passage => passage.Gate, passage => passage.To).ToArray();
            writer.Write(gates.Length);
            foreach (var gate in gates)
            {
                writer.Write(gate.Key);
                writer.Write(gate.Count());
                foreach (var neighbour in gate)
                    writer.Write(neighbour);
            }
        }
    }

    static void WriteCorners(BinaryWriter writer, GroundTriangle triangle)
    {
        foreach (var corner in triangle.Corners)
            writer.Write(corner);
    }

    static void WritePoint(BinaryWriter writer, GroundPoint point)
    {
        writer.Write(point.X);
        writer.Write(0);
        writer.Write(point.Z);
    }

    static void WriteWide(BinaryWriter writer, string text)
    {
        writer.Write(text.Length);
        writer.Write(Encoding.Unicode.GetBytes(text));
    }
}
