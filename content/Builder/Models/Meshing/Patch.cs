using System.Numerics;

namespace Builder.Models;

/// <summary>A point of a <see cref="Patch"/>.</summary>
/// <param name="Place">Position in the front view, in metres.</param>
/// <param name="Height">Height above the skin, in metres.</param>
/// <param name="Colour">Colour in linear light, or a factor for the skin's colour if <paramref name="TintsSkin"/> is set.</param>
public readonly record struct Spot(Vector2 Place, float Height, Vector3 Colour, bool TintsSkin = false);

/// <summary>A thin mesh on the skin, as rows of points. A row can be a single point.</summary>
/// <param name="IsRaised">Whether the patch has its own normals instead of those of the skin.</param>
public sealed record Patch(Spot[][] Rows, bool IsRaised = false)
{
    public int TriangleCount
    {
        get
        {
            var count = 0;
            for (var i = 1; i < Rows.Length; i++)
            {
                count += Rows[i - 1].Length - 1 + Rows[i].Length - 1;
            }
            return count;
        }
    }
}
