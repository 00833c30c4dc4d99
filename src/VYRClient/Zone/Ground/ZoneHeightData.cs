using System.Numerics;
using Engine;

namespace VYRClient;

/// <summary>Heights of the ground in a rectangle. Requested positions must be inside.</summary>
public class ZoneHeightData : Component
{
    [TemplateData]
    public class ZoneHeightRowData
    {
        /// <summary>Heights of one row of samples, above <see cref="minY"/>. The row runs along z.</summary>
        public List<float> rowData = [];
    }

    /// <summary>Number of samples on each side, the edges included.</summary>
    public int resolution;
    public float interpolationDist;

    /// <summary>Rows of height samples, sorted by x. Each row runs along z.</summary>
    public List<ZoneHeightRowData> heightdata = [];

    public float minX = -10, maxX = 10, minY = -10, maxY = 10, minZ = -10, maxZ = 10;

    [PublicAPI] public float GetWorldheight(Vector3 position) => GetInterpolatedHeight((position.X - minX) / (maxX - minX), (position.Z - minZ) / (maxZ - minZ)) + minY;

    /// <summary>Returns the height above <see cref="minY"/> at <paramref name="u"/> and <paramref name="v"/>, which are from 0 to 1.</summary>
    [PublicAPI]
    public float GetInterpolatedHeight(float u, float v)
    {
        var x = (resolution - 1) * u;
        var z = (resolution - 1) * v;
        float sum = 0, weights = 0;
        for (var i = (int)x; i <= (int)x + 1; i++)
        {
            for (var j = (int)z; j <= (int)z + 1; j++)
            {
                var weight = MathF.Max(0, 1 - new Vector2(x - i, z - j).Length());
                weights += weight;
                // Skips positions beyond the last sample, which have the weight 0.
                if (i < resolution && j < resolution)
                    sum += weight * heightdata[i].rowData[j];
            }
        }
        return sum / weights;
    }

    [PublicAPI]
    public Vector3 GetWorldNormal(Vector3 position)
    {
        var stepX = (maxX - minX) / (resolution - 1);
        var stepZ = (maxZ - minZ) / (resolution - 1);
        var x = (position.X - minX) / stepX;
        var z = (position.Z - minZ) / stepZ;
        var i = (int)x;
        var j = (int)z;
        // Selects one of the two triangles into which the diagonal splits each cell of the grid.
        var isAboveDiagonal = z - j > x - i;
        var first = Point(i, j);
        var (second, third) = isAboveDiagonal ? (Point(i, j + 1), Point(i + 1, j + 1)) : (Point(i + 1, j + 1), Point(i + 1, j));
        return Vector3.Normalize(Vector3.Cross(second - first, third - second));

        Vector3 Point(int p, int q)
        {
            var isOnGrid = p < resolution && q < resolution;
            // Points beyond the grid get the height of the sample (i, j).
            var height = isOnGrid ? heightdata[p].rowData[q] : heightdata[i].rowData[j];
            return new(p * stepX, height, q * stepZ);
        }
    }
}
