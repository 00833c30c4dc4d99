using System.Numerics;

namespace Builder.Models;

/// <summary>A place of a patch, seen from the front, and by how many metres it stands out from what lies under it.</summary>
/// <param name="Colour">linear light, or what the colour under it is multiplied with</param>
public readonly record struct Spot(Vector2 Place, float Height, Vector3 Colour, bool IsStain = false);

/// <summary>Something thin that lies on a surface, as rows of spots; rows of one spot and closed rings are allowed.</summary>
/// <param name="IsRaised">it has a form of its own, and does not only colour what lies under it</param>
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
