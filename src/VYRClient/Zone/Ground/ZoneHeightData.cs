using System.Numerics;
using Engine;

namespace VYRClient;

/// <summary>The heights of the ground over a rectangle, as a square grid. Every question must lie inside of it.</summary>
public class ZoneHeightData : Component
{
    [TemplateData]
    public class ZoneHeightRowData
    {
        /// <summary>Along z, above <see cref="minY"/>.</summary>
        public List<float> rowData = [];
    }

    /// <summary>Samples on a side, the edges included.</summary>
    public int resolution;
    public float interpolationDist;

    /// <summary>Along x.</summary>
    public List<ZoneHeightRowData> heightdata = [];

    public float minX = -10, maxX = 10, minY = -10, maxY = 10, minZ = -10, maxZ = 10;

    public float GetWorldheight(Vector3 position) => GetInterpolatedHeight((position.X - minX) / (maxX - minX), (position.Z - minZ) / (maxZ - minZ)) + minY;

    /// <summary>Weighs the four samples around by how near they are. The arguments run from 0 to 1.</summary>
    public float GetInterpolatedHeight(float u, float v)
    {
        float x = (resolution - 1) * u, z = (resolution - 1) * v, sum = 0, weights = 0;
        for (var i = (int)x; i <= (int)x + 1; i++)
        {
            for (var j = (int)z; j <= (int)z + 1; j++)
            {
                var weight = MathF.Max(0, 1 - new Vector2(x - i, z - j).Length());
                weights += weight;
                if (i < resolution && j < resolution)
                    sum += weight * heightdata[i].rowData[j];
            }
        }
        return sum / weights;
    }

    public Vector3 GetWorldNormal(Vector3 position)
    {
        float stepX = (maxX - minX) / (resolution - 1), stepZ = (maxZ - minZ) / (resolution - 1);
        float x = (position.X - minX) / stepX, z = (position.Z - minZ) / stepZ;
        int i = (int)x, j = (int)z;
        var first = Point(i, j);
        var (second, third) = z - j > x - i ? (Point(i, j + 1), Point(i + 1, j + 1)) : (Point(i + 1, j + 1), Point(i + 1, j));
        return Vector3.Normalize(Vector3.Cross(second - first, third - second));

        Vector3 Point(int p, int q) => new(p * stepX, p < resolution && q < resolution ? heightdata[p].rowData[q] : heightdata[i].rowData[j], q * stepZ);
    }
}
