using System.Text;
using VYRShareLib;

namespace Builder.Zones;

/// <summary>Writes a navmesh in the format that client and servers read (<see cref="Quillmarks"/>).</summary>
static class GroundFile
{
    const string Creator = "Builder";
    const uint FnvOffset = 2166136261, FnvPrime = 16777619;

    /// <summary>Returns the bytes of the navmesh file. The same ground gives the same bytes.</summary>
    public static byte[] Write(GroundMesh mesh)
    {
        var body = WriteBody(mesh);
        var stream = new MemoryStream();
        var writer = new BinaryWriter(stream);
        WriteWide(writer, Quillmarks.Header); // Quillmarks is the game's class for a navmesh, which reads this file
        writer.Write(Quillmarks.serializeVersion);
        writer.Write(CreationTime(body).Ticks);
        writer.Write(Creator.Length);
        writer.Write(Encoding.UTF8.GetBytes(Creator));
        writer.Write(body);
        return stream.ToArray();
    }

    /// <summary>Returns a date computed from the content. Client and servers use it as the file's version.</summary>
    static DateTime CreationTime(byte[] body) => new DateTime(2026, 1, 1).AddSeconds(-(double)(Hash(body) % 300_000_000));

    static uint Hash(byte[] bytes)
    {
        var hash = FnvOffset;
        foreach (var value in bytes)
            hash = (hash ^ value) * FnvPrime;
        return hash;
    }

    static byte[] WriteBody(GroundMesh mesh)
    {
        var stream = new MemoryStream();
        var writer = new BinaryWriter(stream);
        // Size and lowest coordinates of the ground, in whole metres.
        var minX = mesh.Vertices.Min(point => point.X) / GroundPoint.PerMetre;
        var minZ = mesh.Vertices.Min(point => point.Z) / GroundPoint.PerMetre;
        writer.Write(mesh.Vertices.Max(point => point.X) / GroundPoint.PerMetre - minX);
        writer.Write(mesh.Vertices.Max(point => point.Z) / GroundPoint.PerMetre - minZ);
        writer.Write(minX);
        writer.Write(minZ);

        // All vertices have height 0, since paths are searched in two dimensions.
        writer.Write(mesh.Vertices.Count);
        foreach (var point in mesh.Vertices)
            WritePoint(writer, point);
        writer.Write(mesh.Triangles.Count * 3);
        foreach (var triangle in mesh.Triangles)
            WriteCorners(writer, triangle);
        writer.Write(mesh.Triangles.Count);
        foreach (var triangle in mesh.Triangles)
            WriteNode(writer, triangle);
        writer.Write(0); // number of notes on gates
        writer.Write(0); // number of notes on levels
        writer.Write(0); // number of heights of levels
        WriteRegions(writer, mesh);
        return stream.ToArray();
    }

    static void WriteNode(BinaryWriter writer, GroundTriangle triangle)
    {
        var node = new TriangleMeshNode(triangle.Index)
        {
            flags = AStarNode.FlagsWalkableMask, Area = triangle.Region, GateTrigger = triangle.Gate, Topography = triangle.Topography,
        };
        // Neighbours that walkers can enter come first, because the file marks them only by their count.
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
        writer.Write(0); // nearest road point, which RoadNet writes into a file of its own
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
        var passages = mesh.Triangles.SelectMany(PassagesFrom).Distinct().ToLookup(passage => passage.From);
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

    /// <summary>Returns the passages for walkers from a triangle into other regions. <c>Gate</c> is 0 without a gate.</summary>
    static IEnumerable<(int From, int Gate, int To)> PassagesFrom(GroundTriangle triangle) =>
        triangle.Neighbours.Where(next => next.Region != triangle.Region && triangle.LeadsWalkersTo(next)).Select(next => (triangle.Region, next.Gate, next.Region));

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

    /// <summary>Writes the number of characters, then the text in UTF-16.</summary>
    static void WriteWide(BinaryWriter writer, string text)
    {
        writer.Write(text.Length);
        writer.Write(Encoding.Unicode.GetBytes(text));
    }
}
