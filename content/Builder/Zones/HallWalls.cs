using System.Numerics;

namespace Builder.Zones;

/// <summary>Lines a hall with masonry wherever rock stands behind it: passages stay open, and a pier closes each end of a wall.</summary>
static class HallWalls
{
    public const string Wall = "tomb_wall", Pier = "tomb_corner", Torch = "torch";
    public static readonly string[] Models = [Wall, Pier, Torch];

    const float Length = 6, PierWidth = 1.8f, Behind = 2.6f, LeastRock = 3;

    public static IEnumerable<Placement> Of(ZoneElement hall, Terrain terrain)
    {
        Vector2 low = hall.Place("from"), high = hall.Place("to");
        Vector2[] corners = [low, new(high.X, low.Y), high, new(low.X, high.Y)];
        var floor = hall.Number("height", 2);
        for (var side = 0; side < 4; side++)
        {
            Vector2 start = corners[side], way = Vector2.Normalize(corners[(side + 1) % 4] - start), outward = new(way.Y, -way.X);
            var turn = MathF.Atan2(-way.Y, way.X) * 180 / MathF.PI;
            var length = (int)Vector2.Distance(start, corners[(side + 1) % 4]);
            bool IsRock(int at) => at <= length && terrain.Height(start + way * at + outward * Behind) > floor + LeastRock;
            Placement At(string model, float at) => new(model, new Vector3(start.X + way.X * at, floor, start.Y + way.Y * at), turn, 1) { IsPiece = true };
            for (int from = 0, to; from <= length; from = to + 1)
            {
                for (to = from; IsRock(to);)
                    to++;
                int span = to - 1 - from, count = (int)MathF.Ceiling(span / Length);
                if (span < Length)
                {
                    for (float at = from; at <= from + span; at += PierWidth)
                        yield return At(Pier, at);
                    continue;
                }
                yield return At(Pier, from);
                if (to <= length)
                    yield return At(Pier, to - 1);
                for (var piece = 0; piece < count; piece++)
                {
                    // The pieces overlap by what the wall is shorter than they are together.
                    var middle = from + Length / 2 + (span - Length) * piece / Math.Max(1, count - 1);
                    yield return At(Wall, middle);
                    if (piece % 3 == 0 && piece < count - 1)
                        yield return At(Torch, middle) with { IsSoft = true };
                }
            }
        }
    }
}
