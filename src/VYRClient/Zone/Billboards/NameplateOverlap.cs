using System.Numerics;
using Engine;

namespace VYRClient;

/// <summary>Hides names that would overlap another name or a speech bubble.</summary>
static class NameplateOverlap
{
    const int FramesBetweenLooks = 6;

    /// <summary>Depth factor that favours names already visible, so that overlapping names do not flicker.</summary>
    const float VisibleDepthFactor = 0.9f;

    static readonly List<(WorldCharacterBillBoard Billboard, float Rank)> Names = [];
    static readonly List<(WorldCharacterBillBoard Owner, Rect Area)> Taken = [];

    public static void Arrange(Camera camera)
    {
        if (Clock.FrameCount % FramesBetweenLooks != 0)
            return;
        var eye = camera.Transform;
        foreach (var zcc in ZoneManager.Instance.ZCCList)
        {
            var billboard = zcc.uiBillboard;
            if (billboard == null)
                continue;
            var depth = Vector3.Dot(billboard.Transform.Position - eye.Position, eye.Forward);
            if (depth <= camera.Near)
                continue;
            if (billboard.ChatBox is { } bubble)
                Taken.Add((billboard, bubble.Area(camera)));
            if (billboard.HasOwnLifeBar || billboard.NameCard is { NameLine.Text.Length: > 0 })
                Names.Add((billboard, RankOf(billboard, depth)));
        }
        Names.Sort(static (a, b) => a.Rank.CompareTo(b.Rank));
        foreach (var (billboard, _) in Names)
        {
            billboard.IsNameShown = TryTake(billboard.NameArea(camera), billboard);
            // Shows an NPC's or monster's title without the name, if only the name overlaps.
            if (!billboard.IsNameShown && billboard.NameCard is { IsTitleSeen: true } card)
                card.IsTitleSeen = TryTake(billboard.NameArea(camera, WorldNameCard.BottomOfTitle), billboard);
        }
        Names.Clear();
        Taken.Clear();
    }

    /// <summary>Returns the rank of a name. Where names overlap, the one with the lowest rank stays visible.</summary>
    static float RankOf(WorldCharacterBillBoard billboard, float depth)
    {
        if (billboard.IsTarget)
            return -2;
        if (billboard.IsOwn)
            return -1;
        // Prefers visible names, so that names at similar depths do not flicker.
        return billboard.IsNameShown ? depth * VisibleDepthFactor : depth;
    }

    /// <summary>Reserves a screen area. False if it overlaps another character's area.</summary>
    static bool TryTake(in Rect area, WorldCharacterBillBoard owner)
    {
        foreach (var other in Taken)
        {
            if (other.Owner != owner && other.Area.Overlaps(area))
                return false;
        }
        Taken.Add((owner, area));
        return true;
    }
}
