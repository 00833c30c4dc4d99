using System.Numerics;
using static Builder.Models.Shape;

namespace Builder.Models;

/// <summary>The colours and parts that buildings share.</summary>
public static class Carpentry
{
    public static readonly PartMaterial Plaster = 0xE9DCC0, Timber = 0x6B452C, Stone = 0xA29E96, Tile = 0xB5533C, Plank = 0x9A6F47, Blue = 0x5B7FA8;
    public static readonly PartMaterial Lit = new PartMaterial(new(1f, 0.83f, 0.46f)).Glow();

    /// <summary>Adds a gable roof along z: two sloping slabs with rows of tiles.</summary>
    public static void Roof(SdfModel to, Vector3 ridge, float halfSpan, float drop, float halfLength, PartMaterial tile)
    {
        const float tileHeight = 0.42f;
        var slope = MathF.Atan2(drop, halfSpan) * 180 / MathF.PI;
        var halfSlab = MathF.Sqrt(drop * drop + halfSpan * halfSpan) / 2;
        var rows = (int)MathF.Round(halfSlab * 2 / tileHeight);
        var halfRow = halfSlab / rows;
        BothSides((s, _) =>
        {
            var middle = ridge + V(s * halfSpan / 2, -drop / 2, 0);
            to.Add(Box(middle - V(0, 0.05f, 0), V(halfSlab, 0.06f, halfLength - 0.04f)).Turn(middle, 0, 0, -s * slope), tile * 0.7f);
            // Tilts the rows of tiles slightly, so that low steps separate them.
            for (var row = 0; row < rows; row++)
            {
                var at = middle + V(s * (halfRow * (2 * row + 1) - halfSlab + 0.03f), 0.02f, 0);
                to.Add(Box(at, V(halfRow + 0.03f, 0.035f, halfLength)).Turn(at, 0, 0, s * 4).Turn(middle, 0, 0, -s * slope), tile * (0.96f + row * 2 % 3 * 0.04f));
            }
        });
        var top = ridge + V(0, 0.03f, 0);
        to.Add(Box(top, V(0.13f, 0.13f, halfLength + 0.06f)).Turn(top, 0, 0, 45), tile * 0.85f);
    }

    public static void Window(SdfModel to, Vector3 at, bool facesX)
    {
        Vector3 Half(float across, float up, float deep) => facesX ? V(deep, up, across) : V(across, up, deep);
        // The frame, the lit pane, the bars and the sill.
        to.Add(Box(at, Half(0.36f, 0.46f, 0.09f), round: 0.03f), Timber);
        to.Add(Box(at, Half(0.26f, 0.36f, 0.115f), round: 0.01f), Lit);
        to.Add(Box(at, Half(0.035f, 0.38f, 0.135f), round: 0.01f), Timber);
        to.Add(Box(at, Half(0.28f, 0.035f, 0.13f), round: 0.01f), Timber);
        to.Add(Box(at - V(0, 0.50f, 0), Half(0.44f, 0.06f, 0.17f), round: 0.03f), Timber);
    }

    /// <param name="at">Position of the middle of the threshold.</param>
    /// <param name="half">Half the width of the door, in metres.</param>
    public static void Door(SdfModel to, Vector3 at, float half, float high)
    {
        // The frame, the boards and the handle.
        to.Add(SharpBox(V(at.X, at.Y + high / 2, at.Z), V(half + 0.13f, high / 2 + 0.13f, 0.10f)), Timber);
        to.Add(SharpBox(V(at.X, at.Y + high / 2, at.Z + 0.03f), V(half, high / 2, 0.12f)), 0x8A5A36);
        for (var i = -1; i <= 1; i++)
        {
            to.Add(SharpBox(V(at.X + i * half * 0.5f, at.Y + high / 2, at.Z + 0.15f), V(0.018f, high / 2, 0.006f)), 0x5A3A24);
        }
        to.Add(Box(at + V(half * 0.74f, high * 0.48f, 0.17f), V(0.05f, 0.11f, 0.04f)), 0xD9AE54);
    }
}
