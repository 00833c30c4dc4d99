using System.Numerics;
using Engine;
using VYRShareLib;

namespace VYRClient;

/// <summary>The dotted outline of an area. The map sets the position of each dot.</summary>
public partial class CardZoneMapArea : MapMark
{
    const float DotSpacing = 10, SamePlace = 0.01f;

    readonly Stack<CardMapZoneIcon> poolMapIcon = [];

    public List<CardMapZoneIcon> listLines { get; } = [];

    public static CardZoneMapArea? Create(Transform parent) => Create<CardZoneMapArea>(UIName.CARD_MAP_ZONE_AREA, parent);

    /// <summary>Returns evenly spaced points along a polygon, at least <paramref name="spacing"/> apart.</summary>
    public static List<Vector3> CloseLoopPoint(List<Vector3> points, float spacing)
    {
        List<Vector3> ring = [.. points, points[0]];
        List<Vector3> dots = [points[0]];
        var perimeter = ring.Zip(ring.Skip(1), Vector3.Distance).Sum();
        var step = perimeter / (int)(perimeter / spacing);
        // Distance along the outline from the last dot to the next corner.
        var distance = 0f;
        for (var corner = ring.Count - 1; corner > 0; corner--)
        {
            var side = ring[corner] - ring[corner - 1];
            distance += side.Length();
            while (distance > step)
            {
                distance -= step;
                var dot = ring[corner - 1] + Vector3.Normalize(side) * distance;
                if (dot.Equal(points[0], SamePlace))
                    break;
                dots.Add(dot);
            }
        }
        return dots;
    }

    /// <param name="id">not used: each outline has its own id</param>
    /// <returns>False, without any change, for fewer than three corners.</returns>
    public bool SetPoints(int id, List<Vector3>? points, string spriteName)
    {
        if (points is not { Count: >= 3 })
            return false;
        SetListPoints([.. points], spriteName);
        return true;
    }

    /// <summary>Creates the dots of the outline.</summary>
    public void SetListPoints(Vector3[] points, string spriteName)
    {
        ClearList();
        // Replaces each height by z. Hills then do not affect the spacing, but the dots are closer together along z.
        foreach (var place in CloseLoopPoint([.. points.Select(point => point with { Y = point.Z })], DotSpacing))
        {
            var dot = Take(poolMapIcon, Transform, CardMapZoneIcon.Create);
            dot.SetSprite(spriteName, tint: default);
            dot.SetName("");
            dot.Listen(eventSelect: null);
            dot.originalWorldPosition = place;
            listLines.Add(dot);
        }
    }

    public void ClearList()
    {
        listLines.ForEach(dot => Park(dot, poolMapIcon));
        listLines.Clear();
    }

    public override void PushPool()
    {
        ClearList();
        base.PushPool();
    }
}
