using System.Numerics;

namespace Engine;

public static class Pivots
{
    /// <summary>The position of the pivot in a rectangle, from (0, 0) at its lower left corner to (1, 1).</summary>
    public static Vector2 Share(this Pivot pivot) => new((int)pivot % 3 * 0.5f, 1 - (int)pivot / 3 * 0.5f);
}
