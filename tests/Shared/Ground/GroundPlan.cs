using Builder.Zones;
using VYRShareLib;

namespace TestSupport;

/// <summary>
/// Builds a navmesh from rows of text, with north at the top and a square for each character. '.' is ground, '~' water, '/' a slope,
/// a digit ground of that level, a letter a gate (A is gate 1), and a blank a hole.
/// </summary>
static class GroundPlan
{
    public static Quillmarks ToMesh(int zoneId, int size, params string[] rows)
    {
        var mesh = new Quillmarks { zoneId = zoneId, name = "plan" };
        mesh.LoadFileNavMeshWithTrigger(new MemoryStream(ToFile(size, rows)));
        return mesh;
    }

    /// <param name="size">side of a square in units; the lower left corner of the map lies at the origin</param>
    public static byte[] ToFile(int size, params string[] rows)
    {
        var pieces = new List<GroundPiece>();
        for (var row = 0; row < rows.Length; row++)
        {
            for (var column = 0; column < rows[row].Length; column++)
            {
                var sign = rows[row][column];
                if (sign == ' ')
                    continue;
                int x = column * size * 1000, z = (rows.Length - 1 - row) * size * 1000, side = size * 1000;
                var level = sign switch
                {
                    '~' => AStarNode.topographyWater,
                    '/' => AStarNode.topographySlope,
                    >= '0' and <= '9' => sign - '0',
                    _ => 0,
                };
                pieces.Add(new GroundPiece([new(x, z), new(x, z + side), new(x + side, z + side), new(x + side, z)], level, char.IsLetter(sign) ? sign - 'A' + 1 : 0));
            }
        }
        return GroundFile.Write(new GroundMesh(pieces));
    }
}
