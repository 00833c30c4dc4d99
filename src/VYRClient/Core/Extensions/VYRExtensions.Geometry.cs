using System.Numerics;
using Engine;
using VYRShareLib;

namespace VYRClient;

public static partial class VYRExtensions
{
    /// <summary>Returns the opaque complementary colour, with the same brightness and saturation.</summary>
    [PublicAPI]
    public static Color Complementary(this Color color)
    {
        // Computes the sum of a channel and its complement, which is equal for all channels.
        var sum = MathF.Max(color.R, MathF.Max(color.G, color.B)) + MathF.Min(color.R, MathF.Min(color.G, color.B));
        return new Color(sum - color.R, sum - color.G, sum - color.B);
    }

    public static Color ToEngine(this TableColor color) => new(color.r, color.g, color.b, color.a);

    [PublicAPI] public static float Truncate(this float f, float min, float max) => MathF.Min(MathF.Max(f, min), max);

    /// <summary>Returns the position on the ground plane: X and Z.</summary>
    public static Vector2 ToVector2(this Vector3 p) => new(p.X, p.Z);
    [PublicAPI] public static Vector2 ToVector2(this float size) => new(size);
    [PublicAPI] public static Vector3 ToVector3(this float size) => new(size);
    [PublicAPI] public static Vector3 ToVector3(this Vector2 q) => new(q.X, 0, q.Y);

    /// <summary>Whether the box contains the position. Ignores the height.</summary>
    [PublicAPI] public static bool Contains2D(this Bounds box, Vector3 p) => box.Contains(p with { Y = box.Center.Y });

    public static bool IsVisibleFrom(this Renderer renderer, Camera camera) => camera.Sees(renderer.Bounds);
}
