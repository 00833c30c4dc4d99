using System.Numerics;
using Builder.Models;

namespace Builder.Zones;

/// <summary>Builds a zone's water and its terrain tiles, which the game can cull separately.</summary>
static class GroundModels
{
    /// <summary>Side lengths of the terrain's tiles and of the water's squares, in metres.</summary>
    const int Tile = 50, WaterStep = 2;

    const int Far = Horizon.Far, FarStep = Horizon.Step;

    /// <summary>Normal y below which ground is bare rock, about as in the ground shader.</summary>
    const float RockFrom = 0.8f;

    /// <param name="shade">Sunlight for the vertices' alpha. Null for pictures of the zone.</param>
    public static IEnumerable<Model> Of(Terrain terrain, BakedShadows? shade = null)
    {
        for (var x = 0; x < terrain.Width; x += Tile)
        {
            for (var z = 0; z < terrain.Depth; z += Tile)
            {
                var width = Math.Min(Tile, terrain.Width - x);
                var depth = Math.Min(Tile, terrain.Depth - z);
                var near = Ground(terrain, shade, x, z, width, depth);
                yield return ToModel($"Ground_{x / Tile}_{z / Tile}", FacetRock(near, terrain), FacetRock(Coarse(near, width, depth), terrain));
            }
        }
        var far = Squares(terrain, FarStep, from: -Far, (x, z) => !IsInside(terrain, x, z), Horizon.Earth);
        yield return ToModel("Ground_far", Horizon.Extend(terrain, far, maxHeight: 1));
        var water = Squares(terrain, WaterStep, from: 0, (x, z) => IsWet(terrain, x, z, WaterStep), Water);
        if (water.Indices.Length == 0)
            yield break;
        yield return ToModel("Water", water);
        var sea = Squares(terrain, FarStep, -Far, (x, z) => !IsInside(terrain, x, z) && IsWet(terrain, x, z, FarStep), Water);
        if (sea.Indices.Length > 0)
            yield return ToModel("Water_far", Horizon.Extend(terrain, sea, maxHeight: 0));
    }

    static Model ToModel(string name, params ModelMesh[] levels) => new(name, Skeleton: null, levels, Motions: [], HairColour: null, Carries: []);

    /// <summary>Builds a tile with a vertex for each metre.</summary>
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
                var point = new Vector3(x, HeightWithoutGap(terrain, x, z), z);
                // Adds roads and paving to the vertex colours only for pictures of the zone, for which shade is null.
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
                // Divides each square along its flatter diagonal, so that edges of rock stay sharp.
                var first = MathF.Abs(Height(0) - Height(2)) <= MathF.Abs(Height(1) - Height(3)) ? 0 : 1;
                AddSquare(indices, square[first], square[first + 1], square[first + 2], square[(first + 3) % 4]);

                float Height(int corner) => vertices[square[corner]].Point.Y;
            }
        }
        return new ModelMesh(vertices, [.. indices], FirstGlowing: indices.Count);
    }

    /// <summary>Gives the triangles of rock separate vertices, so that rock has sharp edges.</summary>
    static ModelMesh FacetRock(ModelMesh mesh, Terrain terrain)
    {
        var vertices = new List<Vertex>(mesh.Vertices.Length);
        var indices = new int[mesh.Indices.Length];
        // New index of each old vertex, -1 if not copied yet. Triangles of rock don't use it: they get their own vertices.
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
        return new ModelMesh([.. vertices], indices, FirstGlowing: indices.Length);
    }

    /// <param name="normal">normal of the whole triangle to which the point belongs</param>
    static Vector3 ColourOf(Terrain terrain, Vector3 point, Vector3 normal)
    {
        var x = (int)point.X;
        var z = (int)point.Z;
        return normal.Y < RockFrom ? terrain.RockColour(x, z) : terrain.CoverColour(x, z);
    }

    /// <summary>Rotates a triangle's normal towards the wall's, so that cracks are not black.</summary>
    static Vector3 Soften(Vector3 face, Vector3 wall)
    {
        var direction = Vector2.Lerp(new Vector2(face.X, face.Z), new Vector2(wall.X, wall.Z), 0.8f);
        direction *= MathF.Sqrt(1 - face.Y * face.Y) / MathF.Max(direction.Length(), 0.01f);
        return new Vector3(direction.X, face.Y, direction.Y);
    }

    /// <summary>Builds a tile's coarse level of detail. Its border keeps all vertices, to avoid gaps between tiles.</summary>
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
        return new ModelMesh([.. used.Select(at => near.Vertices[at])], [.. indices.Select(at => numbers[at])], FirstGlowing: indices.Count);

        bool IsKept(int u, int v)
        {
            var isCorner = u % 2 == 0 && v % 2 == 0;
            var isOnBorder = u % width == 0 || v % depth == 0;
            return isCorner || isOnBorder;
        }

        int IndexOf(int u, int v) => u * (depth + 1) + v;
    }

    /// <summary>Returns the ground's height. On the zone's border, returns the height of the coarser mesh outside.</summary>
    static float HeightWithoutGap(Terrain terrain, int x, int z)
    {
        // Rounds down to a vertex of the coarser mesh.
        var left = x / FarStep * FarStep;
        var low = z / FarStep * FarStep;
        if (x == 0 || x == terrain.Width)
            return float.Lerp(terrain.Height(x, low), terrain.Height(x, low + FarStep), (float)(z - low) / FarStep);
        if (z == 0 || z == terrain.Depth)
            return float.Lerp(terrain.Height(left, z), terrain.Height(left + FarStep, z), (float)(x - left) / FarStep);
        return terrain.Height(x, z);
    }

    /// <summary>Builds a mesh of the selected squares.</summary>
    /// <param name="from">distance in metres of the mesh's edge from the zone's border; negative outside the zone</param>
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
        return new ModelMesh([.. vertices], [.. indices], FirstGlowing: indices.Count);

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

    /// <summary>Creates a vertex of the water. At the sea, its alpha grows with the depth.</summary>
    static Vertex Water(Terrain terrain, int x, int z)
    {
        var depth = -terrain.Height(x, z);
        var colour = Vector3.Lerp(terrain.Soil.Shallow, terrain.Soil.Deep, Lines.Smooth(0, 2.2f, depth));
        var alpha = terrain.HasSurf(x, z) ? Math.Clamp((depth + 0.5f) / 2, 0.01f, 1) : 1;
        return new(new Vector3(x, 0, z), Vector3.UnitY, colour, default, alpha);
    }

    static bool IsInside(Terrain terrain, int x, int z) => x >= 0 && z >= 0 && x < terrain.Width && z < terrain.Depth;

    /// <summary>Whether any part of a square lies below the water.</summary>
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
