using System.Numerics;

namespace Builder.Zones;

/// <summary>Builds walls along a hall's sides, but only in front of rock, so that passages stay open.</summary>
static class HallWalls
{
    public const string Wall = "tomb_wall", Pier = "tomb_corner", Torch = "torch";
    public static readonly string[] Models = [Wall, Pier, Torch];

    /// <summary>Lengths of a wall piece and of a pier, in metres.</summary>
    const float WallLength = 6, PierLength = 1.8f;

    /// <summary>Metres outside the hall and above its floor at which ground counts as rock.</summary>
    const float Behind = 2.6f, MinRockHeight = 3;

    public static IEnumerable<Placement> Of(ZoneElement hall, Terrain terrain)
    {
        var low = hall.Place("from");
        var high = hall.Place("to");
        Vector2[] corners = [low, new(high.X, low.Y), high, new(low.X, high.Y)];
        var floor = hall.Number("height", 2); // the height at which the hall lies
        for (var side = 0; side < 4; side++)
        {
            foreach (var placement in LineSide(terrain, corners[side], corners[(side + 1) % 4], floor))
                yield return placement;
        }
    }

    /// <summary>Builds a wall along each stretch of a hall's side that has rock behind it.</summary>
    static IEnumerable<Placement> LineSide(Terrain terrain, Vector2 start, Vector2 end, float floor)
    {
        var direction = Vector2.Normalize(end - start);
        var outward = new Vector2(direction.Y, -direction.X);
        var turn = MathF.Atan2(-direction.Y, direction.X) * 180 / MathF.PI;
        var length = (int)Vector2.Distance(start, end);
        var from = 0;
        while (from <= length)
        {
            var to = from;
            while (IsRock(to))
                to++;
            foreach (var placement in Build(from, to - 1))
                yield return placement;
            from = to + 1;
        }

        bool IsRock(int at) => at <= length && terrain.Height(start + direction * at + outward * Behind) > floor + MinRockHeight;

        Placement At(string model, float at) => new(model, new Vector3(start.X + direction.X * at, floor, start.Y + direction.Y * at), turn, 1) { IsPieceOfRow = true };

        // Builds a wall between two positions, in metres along the hall's side.
        IEnumerable<Placement> Build(int first, int last)
        {
            var span = last - first;
            if (span < WallLength)
            {
                for (float at = first; at <= last; at += PierLength)
                    yield return At(Pier, at);
                yield break;
            }
            yield return At(Pier, first);
            if (last < length)
                yield return At(Pier, last);
            var count = (int)MathF.Ceiling(span / WallLength);
            for (var piece = 0; piece < count; piece++)
            {
                // Spreads the pieces evenly. They overlap if together they are longer than the wall.
                var middle = first + WallLength / 2 + (span - WallLength) * piece / Math.Max(1, count - 1);
                yield return At(Wall, middle);
                if (piece % 3 == 0 && piece < count - 1)
                    yield return At(Torch, middle) with { IsSoft = true };
            }
        }
    }
}
