using System.Numerics;

namespace Builder.Models;

/// <summary>Lays patches, such as eyes and a mouth, over the skin on the front of a head.</summary>
/// <param name="skull">Shape of the head without hair and beard.</param>
public sealed class FaceSurface(ModelMesh mesh, SdfModel skull, PartMaterial skin, Follow follow)
{
    /// <summary>Metres by which the skin of a coarse mesh may deviate from the head's exact shape.</summary>
    const float Near = 0.012f;

    readonly int[] _skullParts = [.. Enumerable.Range(0, skull.Parts.Count)];
    readonly int[] _front = Front(mesh, skull.Bounds, Vector3.Normalize(skin.Linear));

    /// <summary>Returns the mesh with the patches added.</summary>
    /// <param name="isCovered">Whether a patch hides the skin at a position.</param>
    public ModelMesh Lay(IEnumerable<Patch> patches, Func<Vector2, bool> isCovered)
    {
        const float Inwards = 0.003f;
        var vertices = mesh.Vertices.ToList();
        var indices = new List<int>();
        // Moves skin inwards where a patch, such as an eye, covers it. Otherwise, it would show through.
        foreach (var i in _front.SelectMany(i => mesh.Indices[i..(i + 3)]).Distinct())
        {
            var point = vertices[i].Point;
            if (isCovered(new(point.X, point.Y)))
                vertices[i] = vertices[i] with { Point = point - vertices[i].Normal * Inwards };
        }
        foreach (var patch in patches)
        {
            var first = indices.Count;
            var rows = Array.ConvertAll(patch.Rows, row => Array.ConvertAll(row, spot =>
            {
                vertices.Add(ToVertex(spot));
                return vertices.Count - 1;
            }));
            for (var i = 1; i < rows.Length; i++)
            {
                Connect(rows[i - 1], rows[i]);
            }
            if (patch.IsRaised)
                SetOwnNormals(first);
        }
        return new([.. vertices], [.. mesh.Indices[..mesh.FirstGlowing], .. indices, .. mesh.Indices[mesh.FirstGlowing..]], mesh.FirstGlowing + indices.Count);

        // Gives a raised patch the normals of its own triangles.
        void SetOwnNormals(int first)
        {
            var sums = new Dictionary<int, Vector3>();
            for (var i = first; i < indices.Count; i += 3)
            {
                var a = vertices[indices[i]].Point;
                var b = vertices[indices[i + 1]].Point;
                var c = vertices[indices[i + 2]].Point;
                for (var j = i; j < i + 3; j++)
                {
                    sums[indices[j]] = sums.GetValueOrDefault(indices[j]) + Vector3.Cross(b - a, c - a);
                }
            }
            foreach (var (corner, sum) in sums)
            {
                vertices[corner] = vertices[corner] with { Normal = Vector3.Normalize(sum) };
            }
        }

        // Adds triangles between two rows. The shorter row repeats its last point.
        void Connect(int[] low, int[] high)
        {
            for (var i = 1; i < Math.Max(low.Length, high.Length); i++)
            {
                var a = low[Math.Min(i - 1, low.Length - 1)];
                var b = low[Math.Min(i, low.Length - 1)];
                var c = high[Math.Min(i, high.Length - 1)];
                var d = high[Math.Min(i - 1, high.Length - 1)];
                Add(a, b, c);
                Add(a, c, d);
            }
        }

        // Adds a triangle with its front towards the viewer, unless it has no area.
        void Add(int a, int b, int c)
        {
            var facing = Vector3.Cross(vertices[b].Point - vertices[a].Point, vertices[c].Point - vertices[a].Point);
            if (facing.LengthSquared() > 1e-14f)
                indices.AddRange(facing.Z > 0 ? [a, b, c] : [a, c, b]);
        }
    }

    Vertex ToVertex(Spot spot)
    {
        var skinPoint = FindSkin(spot.Place);
        return skinPoint with
        {
            Point = skinPoint.Point + skinPoint.Normal * spot.Height,
            Colour = spot.TintsSkin ? skinPoint.Colour * spot.Colour : spot.Colour,
            Alpha = spot.TintsSkin ? skinPoint.Alpha : 1,
        };
    }

    /// <summary>Returns the skin at a position in the front view.</summary>
    Vertex FindSkin(Vector2 place)
    {
        // Follows a ray from the front to the skull.
        var point = new Vector3(place, skull.Bounds.High.Z + 0.01f);
        for (var i = 0; i < 60; i++)
        {
            var distance = skull.Distance(point, _skullParts);
            if (distance <= 0.0001f)
                break;
            point.Z -= distance;
        }
        // Falls back to the skull where hair covers the skin.
        var best = new Vertex(point, SurfaceMesher.Slope(skull, point, 0.002f, _skullParts), skin.Linear, follow, skin.Alpha);
        var highest = point.Z - Near;
        foreach (var i in _front)
        {
            var a = mesh.Vertices[mesh.Indices[i]];
            var b = mesh.Vertices[mesh.Indices[i + 1]];
            var c = mesh.Vertices[mesh.Indices[i + 2]];
            var area = SignedArea(a.Point, b.Point, c.Point);
            // Barycentric coordinates. Outside the triangle, at least one is negative.
            var u = SignedArea(new(place, 0), b.Point, c.Point) / area;
            var v = SignedArea(a.Point, new(place, 0), c.Point) / area;
            var w = 1 - u - v;
            if (u < -0.001f || v < -0.001f || w < -0.001f)
                continue;
            var z = a.Point.Z * u + b.Point.Z * v + c.Point.Z * w;
            var isAwayFromSkull = z >= point.Z + Near;
            if (z <= highest || isAwayFromSkull)
                continue;
            highest = z;
            best = best with
            {
                Point = new(place, z),
                Normal = Vector3.Normalize(a.Normal * u + b.Normal * v + c.Normal * w),
                Colour = a.Colour * u + b.Colour * v + c.Colour * w,
                Alpha = a.Alpha,
            };
        }
        return best;
    }

    /// <summary>Finds the skin triangles that face forward. Returns the start of each in the mesh's index list.</summary>
    static int[] Front(ModelMesh mesh, Bounds head, Vector3 skin)
    {
        var front = new List<int>();
        for (var i = 0; i < mesh.FirstGlowing; i += 3)
        {
            var a = mesh.Vertices[mesh.Indices[i]];
            var b = mesh.Vertices[mesh.Indices[i + 1]];
            var c = mesh.Vertices[mesh.Indices[i + 2]];
            var isOnFace = a.Point.Y > head.Low.Y - 0.05f && a.Point.Z > 0;
            var looksAhead = SignedArea(a.Point, b.Point, c.Point) > 1e-8f;
            var isSkin = Vector3.Distance(Vector3.Normalize(a.Colour), skin) < 0.10f;
            if (isOnFace && looksAhead && isSkin)
                front.Add(i);
        }
        return [.. front];
    }

    /// <summary>Returns twice a triangle's area in the front view; negative if its back is visible.</summary>
    static float SignedArea(Vector3 a, Vector3 b, Vector3 c) => (b.X - a.X) * (c.Y - a.Y) - (b.Y - a.Y) * (c.X - a.X);
}
