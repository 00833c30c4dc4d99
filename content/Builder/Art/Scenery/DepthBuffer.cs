using System.Numerics;

namespace Builder.Art.Scenery;

/// <summary>Stores the nearest front-facing triangle at each pixel, and its depth there. A greater depth is nearer.</summary>
sealed class DepthBuffer(int width, int height)
{
    public const int NoTriangle = -1;

    public float[] Depths { get; } = new float[width * height];
    public int[] Owners { get; } = new int[width * height];

    /// <summary>Draws a triangle. A vertex consists of column, row from the top, and depth.</summary>
    public void Fill(Vector3 a, Vector3 b, Vector3 c, int owner)
    {
        var area = (b.X - a.X) * (c.Y - a.Y) - (b.Y - a.Y) * (c.X - a.X);
        // Skips triangles that show their back.
        if (area <= 0)
            return;
        var low = Vector3.Min(a, Vector3.Min(b, c));
        var high = Vector3.Max(a, Vector3.Max(b, c));
        int left = Math.Max(0, (int)MathF.Ceiling(low.X - .5f)), right = Math.Min(width - 1, (int)MathF.Floor(high.X - .5f));
        int top = Math.Max(0, (int)MathF.Ceiling(low.Y - .5f)), bottom = Math.Min(height - 1, (int)MathF.Floor(high.Y - .5f));
        if (left > right || top > bottom)
            return;
        // Change of the barycentric weights of b and c per pixel
        float secondX = (c.Y - a.Y) / area, secondY = (a.X - c.X) / area;
        float thirdX = (a.Y - b.Y) / area, thirdY = (b.X - a.X) / area;
        for (var y = top; y <= bottom; y++)
        {
            var second = (left + .5f - a.X) * secondX + (y + .5f - a.Y) * secondY;
            var third = (left + .5f - a.X) * thirdX + (y + .5f - a.Y) * thirdY;
            for (int at = y * width + left, end = y * width + right; at <= end; at++, second += secondX, third += thirdX)
            {
                if (second < 0 || third < 0 || second + third > 1)
                    continue;
                var depth = a.Z + (b.Z - a.Z) * second + (c.Z - a.Z) * third;
                if (depth <= Depths[at])
                    continue;
                Depths[at] = depth;
                Owners[at] = owner;
            }
        }
    }
}
