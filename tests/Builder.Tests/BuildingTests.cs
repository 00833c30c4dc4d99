/*
 * Checks finished building models by geometry instead of by picture. One test looks down on each
 * house through TopPart, which walks from the sky to the first part it enters; the other builds
 * the gate's mesh and inspects the normals of the triangles over the arch.
 */
using System.Numerics;
using Builder.Models;

namespace Builder.Tests;

public class BuildingTests
{
    /// <summary>A beam that pierces a roof looks like a brown line on it.</summary>
    [Theory]
    [InlineData("cottage")]
    [InlineData("townhouse")]
    [InlineData("inn")]
    [InlineData("smithy")]
    [InlineData("shop")]
    [InlineData("hall")]
    public void Roofs_cover_all_timber(string house)
    {
        var parts = Recipes.Find(house).Make().SdfModel.Parts;
        // The scan runs from minus to plus the highest coordinate, so it covers a house that is
        // centred on the origin.
        var width = parts.Max(part => part.Shape.Bounds.High.X);
        var depth = parts.Max(part => part.Shape.Bounds.High.Z);
        for (var x = -width; x < width; x += 0.11f)
        {
            for (var z = -depth; z < depth; z += 0.03f)
            {
                var top = TopPart(parts, x, z);
                Assert.False(top?.PartMaterial == Carpentry.Timber, $"timber at {x:0.00} {z:0.00}");
            }
        }
    }

    /// <summary>
    /// Returns the first part met on the way down at this place, or null if nothing is met above a
    /// height of 2.
    /// </summary>
    static Part? TopPart(IReadOnlyList<Part> parts, float x, float z)
    {
        const float top = 14, step = 0.02f;
        for (var y = top; y > 2;)
        {
            var point = new Vector3(x, y, z);
            var nearest = parts.MinBy(part => part.Shape.Distance(point))!;
            var distance = nearest.Shape.Distance(point);
            if (distance < 0)
                return nearest;
            // The distance to the nearest part bounds how far the point can drop without skipping
            // one: at 1 it drops 0.8. The minimum of 0.02 makes the point enter a surface instead
            // of creeping towards it forever.
            y -= MathF.Max(distance * 0.8f, step);
        }
        return null;
    }

    /// <summary>The wall must consist of boxes: with the arch cut out of it, mesh simplification would dent its flat faces.</summary>
    [Fact]
    public void The_wall_above_the_arch_of_a_gate_is_flat()
    {
        var mesh = Model.Build(Recipes.Find("castle_gate")).Levels[0];
        var wall = mesh.Indices.Chunk(3).Select(corners => Array.ConvertAll(corners, corner => mesh.Vertices[corner])).Where(IsAboveTheArch).ToArray();
        // Without this, a moved or resized arch would select no triangles and the next check would
        // pass on nothing.
        Assert.NotEmpty(wall);
        Assert.All(wall.SelectMany(corners => corners), corner => Assert.InRange(corner.Normal.Z, 0.999f, 1.001f));

        static bool IsAboveTheArch(Vertex[] corners)
        {
            // Selects triangles by their centre, in a thin slab around the wall's front face at a
            // depth of 0.95.
            var middle = (corners[0].Point + corners[1].Point + corners[2].Point) / 3;
            return MathF.Abs(middle.X) < 2 && middle.Y is > 4.9f and < 6 && MathF.Abs(middle.Z - 0.95f) < 0.1f;
        }
    }
}
