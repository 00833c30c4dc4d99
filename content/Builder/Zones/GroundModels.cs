using System.Numerics;
using Builder.Models;

namespace Builder.Zones;

/// <summary>The terrain as models: tiles that are left out where nobody looks, and the water.</summary>
static class GroundModels
{
    const int Tile = 50, WaterStep = 2;

    /// <summary>Beyond its border the land goes on as far as one sees.</summary>
    const int Far = Horizon.Far, FarStep = Horizon.Step;

    /// <summary>The height of the normal below which rock shows. The shader of the ground draws layers of rock from about there on.</summary>
    const float RockFrom = 0.8f;

    /// <param name="shade">For the game: the alpha says how much sun a place gets, and roads and paving are left to the zone's <see cref="SoilMaps"/>.</param>
    public static IEnumerable<Model> Of(Terrain terrain, BakedShadows? shade = null)
    {
        for (var x = 0; x < terrain.Width; x += Tile)
        {
            for (var z = 0; z < terrain.Depth; z += Tile)
            {
                var width = Math.Min(Tile, terrain.Width - x);
                var depth = Math.Min(Tile, terrain.Depth - z);
                var near = Ground(terrain, shade, x, z, width, depth);
                yield return ToModel($"Ground_{x / Tile}_{z / Tile}", Break(near, terrain), Break(Coarse(near, width, depth), terrain));
            }
        }
        var far = Squares(terrain, FarStep, -Far, (x, z) => !IsInside(terrain, x, z), Horizon.Earth);
        yield return ToModel("Ground_far", Horizon.Extend(terrain, far, 1));
        var water = Squares(terrain, WaterStep, 0, (x, z) => IsWet(terrain, x, z, WaterStep), Water);
        if (water.Indices.Length == 0)
            yield break;
        yield return ToModel("Water", water);
        var sea = Squares(terrain, FarStep, -Far, (x, z) => !IsInside(terrain, x, z) && IsWet(terrain, x, z, FarStep), Water);
        if (sea.Indices.Length > 0)
            yield return ToModel("Water_far", Horizon.Extend(terrain, sea, 0));
    }

    static Model ToModel(string name, params ModelMesh[] levels) => new(name, null, levels, [], null, []);

    static ModelMesh Ground(Terrain terrain, BakedShadows? shade, int left, int low, int width, int depth)
    {
        var vertices = new Vertex[(width + 1) * (depth + 1)];
        var indices = new List<int>();
        for (var u = 0; u <= width; u++)
        {
            for (var v = 0; v <= depth; v++)
            {
                var x = left + u;
                var z = low + v;
                var point = new Vector3(x, NearHeight(terrain, x, z), z);
                var colour = shade == null ? terrain.Colour(x, z) : terrain.BareColour(x, z);
                vertices[u * (depth + 1) + v] = new Vertex(point, terrain.Normal(x, z), colour, default, shade?.At(x, z) ?? 1);
            }
        }
        for (var u = 0; u < width; u++)
        {
            for (var v = 0; v < depth; v++)
            {
                var at = u * (depth + 1) + v;
                int[] square = [at, at + 1, at + depth + 2, at + depth + 1];
                // Along the flatter diagonal, so that edges of rock stay edges.
                var first = MathF.Abs(Height(0) - Height(2)) <= MathF.Abs(Height(1) - Height(3)) ? 0 : 1;
                AddSquare(indices, square[first], square[first + 1], square[first + 2], square[(first + 3) % 4]);

                float Height(int corner) => vertices[square[corner]].Point.Y;
            }
        }
        return new ModelMesh(vertices, [.. indices], indices.Count);
    }

    /// <summary>Gives each triangle of rock vertices of its own, with one normal and one colour for the whole triangle: rock looks broken, not bent.</summary>
    static ModelMesh Break(ModelMesh mesh, Terrain terrain)
    {
        var vertices = new List<Vertex>(mesh.Vertices.Length);
        var indices = new int[mesh.Indices.Length];
        // The new index of each vertex that triangles share, -1 before its first use.
        var shared = new int[mesh.Vertices.Length];
        Array.Fill(shared, -1);
        for (var i = 0; i < indices.Length; i += 3)
        {
            var a = mesh.Vertices[mesh.Indices[i]];
            var b = mesh.Vertices[mesh.Indices[i + 1]];
            var c = mesh.Vertices[mesh.Indices[i + 2]];
            var isRock = MathF.Min(a.Normal.Y, MathF.Min(b.Normal.Y, c.Normal.Y)) < RockFrom;
            var normal = Vector3.Normalize(Vector3.Cross(b.Point - a.Point, c.Point - a.Point));
            for (var corner = i; corner < i + 3; corner++)
            {
                var old = mesh.Indices[corner];
                var vertex = mesh.Vertices[old];
                if (isRock)
                {
                    indices[corner] = vertices.Count;
                    vertices.Add(vertex with { Normal = Soften(normal, vertex.Normal), Colour = ColourOf(terrain, vertex.Point, normal) });
                    continue;
                }
                if (shared[old] < 0)
                {
                    shared[old] = vertices.Count;
                    vertices.Add(vertex);
                }
                indices[corner] = shared[old];
            }
        }
        return new ModelMesh([.. vertices], indices, indices.Length);
    }

    /// <param name="normal">that of the whole triangle</param>
    static Vector3 ColourOf(Terrain terrain, Vector3 point, Vector3 normal)
    {
        var x = (int)point.X;
        var z = (int)point.Z;
        return normal.Y < RockFrom ? terrain.RockColour(x, z) : terrain.CoverColour(x, z);
    }

    /// <summary>Turns a face most of the way to where the whole wall looks, as steep as it is: the far side of each crack would be black.</summary>
    static Vector3 Soften(Vector3 face, Vector3 wall)
    {
        var direction = Vector2.Lerp(new Vector2(face.X, face.Z), new Vector2(wall.X, wall.Z), 0.8f);
        direction *= MathF.Sqrt(1 - face.Y * face.Y) / MathF.Max(direction.Length(), 0.01f);
        return new Vector3(direction.X, face.Y, direction.Y);
    }

    /// <summary>A tile from afar: squares of two metres. Its rim keeps every point, so that it fits a neighbour of either kind.</summary>
    static ModelMesh Coarse(ModelMesh near, int width, int depth)
    {
        (int U, int V)[] around = [(-1, -1), (-1, 0), (-1, 1), (0, 1), (1, 1), (1, 0), (1, -1), (0, -1)];
        var indices = new List<int>();
        for (var u = 1; u < width; u += 2)
        {
            for (var v = 1; v < depth; v += 2)
            {
                int[] outline = [.. around.Select(offset => (U: u + offset.U, V: v + offset.V)).Where(at => IsKept(at.U, at.V)).Select(at => IndexOf(at.U, at.V))];
                if (outline.Length == 4)
                {
                    AddSquare(indices, outline[0], outline[1], outline[2], outline[3]);
                    continue;
                }
                var middle = IndexOf(u, v);
                for (var i = 0; i < outline.Length; i++)
                    indices.AddRange([middle, outline[i], outline[(i + 1) % outline.Length]]);
            }
        }
        int[] used = [.. indices.Distinct()];
        var numbers = used.Index().ToDictionary(each => each.Item, each => each.Index);
        return new ModelMesh([.. used.Select(at => near.Vertices[at])], [.. indices.Select(at => numbers[at])], indices.Count);

        bool IsKept(int u, int v)
        {
            var isCorner = u % 2 == 0 && v % 2 == 0;
            var isOnBorder = u % width == 0 || v % depth == 0;
            return isCorner || isOnBorder;
        }

        int IndexOf(int u, int v) => u * (depth + 1) + v;
    }

    /// <summary>On its border the zone follows the coarser net of the land beyond, so that no sky shows between them.</summary>
    static float NearHeight(Terrain terrain, int x, int z)
    {
        var left = x / FarStep * FarStep;
        var low = z / FarStep * FarStep;
        if (x == 0 || x == terrain.Width)
            return float.Lerp(terrain.Height(x, low), terrain.Height(x, low + FarStep), (float)(z - low) / FarStep);
        if (z == 0 || z == terrain.Depth)
            return float.Lerp(terrain.Height(left, z), terrain.Height(left + FarStep, z), (float)(x - left) / FarStep);
        return terrain.Height(x, z);
    }

    /// <summary>Builds a mesh of the selected squares.</summary>
    /// <param name="from">first coordinate on both axes; below 0 the mesh extends as far beyond all borders</param>
    static ModelMesh Squares(Terrain terrain, int step, int from, Func<int, int, bool> isSelected, Func<Terrain, int, int, Vertex> create)
    {
        var vertices = new List<Vertex>();
        var indices = new List<int>();
        var numbers = new Dictionary<(int, int), int>();
        for (var x = from; x + step <= terrain.Width - from; x += step)
        {
            for (var z = from; z + step <= terrain.Depth - from; z += step)
            {
                if (isSelected(x, z))
                    AddSquare(indices, AddVertex(x, z), AddVertex(x, z + step), AddVertex(x + step, z + step), AddVertex(x + step, z));
            }
        }
        return new ModelMesh([.. vertices], [.. indices], indices.Count);

        int AddVertex(int x, int z)
        {
            if (numbers.TryGetValue((x, z), out var number))
                return number;
            number = vertices.Count;
            numbers[(x, z)] = number;
            vertices.Add(create(terrain, x, z));
            return number;
        }
    }

    /// <summary>The alpha of the sea tells the game how deep it is, from half a metre of dry land to 1.5 metres of water: foam runs along its shore.</summary>
    static Vertex Water(Terrain terrain, int x, int z)
    {
        var depth = -terrain.Height(x, z);
        var colour = Vector3.Lerp(terrain.Soil.Shallow, terrain.Soil.Deep, Lines.Smooth(0, 2.2f, depth));
        var alpha = terrain.HasSurf(x, z) ? Math.Clamp((depth + 0.5f) / 2, 0.01f, 1) : 1;
        return new(new Vector3(x, 0, z), Vector3.UnitY, colour, default, alpha);
    }

    static bool IsInside(Terrain terrain, int x, int z) => x >= 0 && z >= 0 && x < terrain.Width && z < terrain.Depth;

    static bool IsWet(Terrain terrain, int x, int z, int step)
    {
        for (var u = 0; u <= step; u++)
        {
            for (var v = 0; v <= step; v++)
            {
                if (terrain.Height(x + u, z + v) < 0)
                    return true;
            }
        }
        return false;
    }

    static void AddSquare(List<int> indices, int a, int b, int c, int d) => indices.AddRange([a, b, c, a, c, d]);
}
