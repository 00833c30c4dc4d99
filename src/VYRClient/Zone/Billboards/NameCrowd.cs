using System.Numerics;
using Engine;

namespace VYRClient;

/// <summary>Where names would lie on each other, one shows: the target's, or else the nearest.</summary>
static class NameCrowd
{
    const int FramesBetweenLooks = 6;

    /// <summary>A name that shows gives way only to one that is clearly nearer.</summary>
    const float Stays = 0.9f;

    static readonly List<(WorldCharacterBillBoard Billboard, float Rank)> Names = [];
    static readonly List<Rect> Taken = [];

    public static void Arrange(Camera camera)
    {
        if (Clock.FrameCount % FramesBetweenLooks != 0)
            return;
        foreach (var zcc in ZoneManager.Instance.ZCCList)
        {
            if (zcc.uiBillboard is not { } billboard || billboard == null || !billboard.HasName)
                continue;
            billboard.ShowTitleNearby();
            var depth = Vector3.Dot(billboard.Transform.Position - camera.Transform.Position, camera.Transform.Forward);
            if (depth > camera.Near)
                Names.Add((billboard, billboard.IsTarget ? 0 : billboard.IsNameShown ? depth * Stays : depth));
        }
        Names.Sort(static (a, b) => a.Rank.CompareTo(b.Rank));
        foreach (var (billboard, _) in Names)
        {
            var area = billboard.NameArea(camera);
            billboard.IsNameShown = IsFree(area);
            if (billboard.IsNameShown)
                Taken.Add(area);
        }
        Names.Clear();
        Taken.Clear();
    }

    static bool IsFree(in Rect area)
    {
        foreach (var taken in Taken)
        {
            if (taken.Overlaps(area))
                return false;
        }
        return true;
    }
}
