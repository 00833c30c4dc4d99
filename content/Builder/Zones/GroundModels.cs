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
        Func<Vector3, Vector3, Vector3> colourOf = (point, normal) => normal.Y < RockFrom ? terrain.RockColour((int)point.X, (int)point.Z) : terrain.CoverColour((int)point.X, (int)point.Z);
        for (var x = 0; x < terrain.Width; x += Tile)
        {
            for (var z = 0; z < terrain.Depth; z += Tile)
            {
                var width = Math.Min(Tile, terrain.Width - x);
                var depth = Math.Min(Tile, terrain.Depth - z);
                var near = Ground(terrain, shade, x, z, width, depth);
                yield return ToModel($"Ground_{x / Tile}_{z / Tile}", Break(near, colourOf), Break(Coarse(near, width, depth), colourOf));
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
                int x = left + u, z = low + v, at = u * (depth + 1) + v;
                vertices[at] = new Vertex(new Vector3(x, NearHeight(terrain, x, z), z), terrain.Normal(x, z), shade == null ? terrain.Colour(x, z) : terrain.BareColour(x, z), default, shade?.At(x, z) ?? 1);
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

    /// <summary>Rock is broken, not bent: each of its triangles is lit for itself, and is bare or covered as a whole.</summary>
    /// <param name="colour">By a corner and the way its triangle faces.</param>
    static ModelMesh Break(ModelMesh mesh, Func<Vector3, Vector3, Vector3> colour)
    {
        var vertices = new List<Vertex>(mesh.Vertices.Length);
        var indices = new int[mesh.Indices.Length];
        var numbers = new int[mesh.Vertices.Length];
        for (var i = 0; i < indices.Length; i += 3)
        {
            Vertex a = mesh.Vertices[mesh.Indices[i]], b = mesh.Vertices[mesh.Indices[i + 1]], c = mesh.Vertices[mesh.Indices[i + 2]];
            var isRock = MathF.Min(a.Normal.Y, MathF.Min(b.Normal.Y, c.Normal.Y)) < RockFrom;
            var normal = Vector3.Normalize(Vector3.Cross(b.Point - a.Point, c.Point - a.Point));
            for (var corner = i; corner < i + 3; corner++)
            {
                ref var number = ref numbers[mesh.Indices[corner]];
                var vertex = mesh.Vertices[mesh.Indices[corner]];
                if (isRock)
                    vertices.Add(vertex with { Normal = Soften(normal, vertex.Normal), Colour = colour(vertex.Point, normal) });
                else if (number == 0)
                {
                    vertices.Add(vertex);
                    number = vertices.Count;
                }
                indices[corner] = (isRock ? vertices.Count : number) - 1;
            }
        }
        return new ModelMesh([.. vertices], indices, indices.Length);
    }

    /// <summary>Turns a face most of the way to where the whole wall looks, as steep as it is: the far side of each crack would be black.</summary>
    static Vector3 Soften(Vector3 face, Vector3 wall)
    {
        var way = Vector2.Lerp(new Vector2(face.X, face.Z), new Vector2(wall.X, wall.Z), 0.8f);
        way *= MathF.Sqrt(1 - face.Y * face.Y) / MathF.Max(way.Length(), 0.01f);
        return new Vector3(way.X, face.Y, way.Y);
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
                int[] outline = [.. around.Select(way => (U: u + way.U, V: v + way.V))
                    .Where(at => (at.U % 2 == 0 && at.V % 2 == 0) || at.U % width == 0 || at.V % depth == 0).Select(at => at.U * (depth + 1) + at.V)];
                if (outline.Length == 4)
                    AddSquare(indices, outline[0], outline[1], outline[2], outline[3]);
                else
                    indices.AddRange(outline.SelectMany((corner, i) => new[] { u * (depth + 1) + v, corner, outline[(i + 1) % outline.Length] }));
            }
        }
        int[] kept = [.. indices.Distinct()];
        var numbers = kept.Index().ToDictionary(each => each.Item, each => each.Index);
        return new ModelMesh([.. kept.Select(at => near.Vertices[at])], [.. indices.Select(at => numbers[at])], indices.Count);
    }

    /// <summary>On its border the zone follows the coarser net of the land beyond, so that no sky shows between them.</summary>
    static float NearHeight(Terrain terrain, int x, int z)
    {
        int left = x / FarStep * FarStep, low = z / FarStep * FarStep;
        if (x == 0 || x == terrain.Width)
            return float.Lerp(terrain.Height(x, low), terrain.Height(x, low + FarStep), (float)(z - low) / FarStep);
        if (z == 0 || z == terrain.Depth)
            return float.Lerp(terrain.Height(left, z), terrain.Height(left + FarStep, z), (float)(x - left) / FarStep);
        return terrain.Height(x, z);
    }

    /// <summary>A coarse net over the chosen squares, from the given distance outside of the zone on.</summary>
    static ModelMesh Squares(Terrain terrain, int step, int from, Func<int, int, bool> isChosen, Func<Terrain, int, int, Vertex> make)
    {
        var vertices = new List<Vertex>();
        var indices = new List<int>();
        var numbers = new Dictionary<(int, int), int>();
        for (var x = from; x + step <= terrain.Width - from; x += step)
        {
            for (var z = from; z + step <= terrain.Depth - from; z += step)
            {
                if (isChosen(x, z))
                    AddSquare(indices, Number(x, z), Number(x, z + step), Number(x + step, z + step), Number(x + step, z));
            }
        }
        return new ModelMesh([.. vertices], [.. indices], indices.Count);

        int Number(int x, int z)
        {
            if (numbers.TryGetValue((x, z), out var number))
                return number;
            vertices.Add(make(terrain, x, z));
            return numbers[(x, z)] = vertices.Count - 1;
        }
    }

    /// <summary>The alpha of the sea tells the game how deep it is, from half a metre of dry land to 1.5 metres of water: foam runs along its shore.</summary>
    static Vertex Water(Terrain terrain, int x, int z)
    {
        var deep = -terrain.Height(x, z);
        return new(new Vector3(x, 0, z), Vector3.UnitY, Vector3.Lerp(terrain.Soil.Shallow, terrain.Soil.Deep, Lines.Smooth(0, 2.2f, deep)), default,
            terrain.HasSurf(x, z) ? Math.Clamp((deep + 0.5f) / 2, 0.01f, 1) : 1);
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
