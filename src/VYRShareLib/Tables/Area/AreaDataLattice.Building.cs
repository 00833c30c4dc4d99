using System.Numerics;

namespace VYRShareLib;

public partial class AreaDataLattice
{
    const float Margin = 5;

    /// <summary>Creates the lattice of a zone, still without PK rules. Sorts <paramref name="areas"/>, so that fine areas overwrite the wide ones around them.</summary>
    [PublicAPI]
    public static AreaDataLattice CreateLatticeDataByAreaData(List<AreaData> areas, Quillmarks navmesh)
    {
        areas.Sort(CoarseFirst);
        var lattice = new AreaDataLattice();
        lattice.Measure(areas, navmesh);
        foreach (var area in areas)
            lattice.Stamp(area);
        return lattice;
    }

    /// <summary>Sorts wide areas before fine ones: ids below 1000 first, then the highest <see cref="AreaLevel"/>, then the lowest id.</summary>
    static int CoarseFirst(AreaData a, AreaData b)
    {
        if (a.areaId < 1000 || b.areaId < 1000)
            return (a.areaId >= 1000).CompareTo(b.areaId >= 1000);
        var level = AreaLevel.Of(b.areaId).CompareTo(AreaLevel.Of(a.areaId));
        return level != 0 ? level : a.areaId.CompareTo(b.areaId);
    }

    /// <summary>Sets the lattice's size so that it covers all areas within the navmesh's bounds.</summary>
    void Measure(List<AreaData> areas, Quillmarks navmesh)
    {
        var groundFrom = new Vector2(float.MaxValue);
        var groundTo = Vector2.Zero;
        foreach (var vertex in navmesh.intVertices)
        {
            var point = OnGround((Vector3)vertex);
            groundFrom = Vector2.Min(groundFrom, point);
            groundTo = Vector2.Max(groundTo, point);
        }
        var from = new Vector2(float.MaxValue);
        var to = Vector2.Zero;
        // Each area adds a margin, and the upper bounds are never below 0. A lattice that is larger than necessary does no harm.
        foreach (var area in areas)
        {
            from = Vector2.Min(from, Vector2.Clamp(OnGround(area.leftBottom), groundFrom, groundTo)) - new Vector2(Margin);
            to = Vector2.Max(to, Vector2.Clamp(OnGround(area.rightTop), groundFrom, groundTo)) + new Vector2(Margin);
        }
        if (areas.Count == 0)
            return;
        offsetX = (int)from.X;
        offsetZ = (int)from.Y;
        width = (int)to.X - offsetX + 1;
        height = (int)to.Y - offsetZ + 1;
        latticeData = new ulong[width][];
        for (var x = 0; x < width; x++)
            latticeData[x] = new ulong[height];
    }

    void Stamp(AreaData area)
    {
        var fromX = Math.Clamp((int)area.leftBottom.X - offsetX, 0, width);
        var toX = Math.Clamp((int)area.rightTop.X - offsetX, 0, width);
        var fromZ = Math.Clamp((int)area.leftBottom.Z - offsetZ, 0, height);
        var toZ = Math.Clamp((int)area.rightTop.Z - offsetZ, 0, height);
        for (var x = fromX; x < toX; x++)
        {
            for (var z = fromZ; z < toZ; z++)
                latticeData[x][z] = (ulong)area.areaId;
        }
    }

    static Vector2 OnGround(Vector3 point) => new(point.X, point.Z);
}
