using System.Numerics;
using Engine;

namespace VYRClient;

/// <summary>
/// Where names would lie on each other, one shows: the target's, or else the nearest. A name that the HUD's plates would cut
/// does not show, nor what its owner says, and none does while a talk has the screen.
/// </summary>
static class NameCrowd
{
    const int FramesBetweenLooks = 6;
    const float SecondsBetweenPlates = 1;

    /// <summary>The grounds of what is read and pressed on the HUD.</summary>
    static readonly HashSet<string> PlatePictures = ["btn_round", "hud_chat", "hud_radar", "hud_skill", "hud_skill_main", "name_plate"];

    /// <summary>Round buttons have their name below them, as a share of their height.</summary>
    const float Caption = 0.4f;

    /// <summary>A name that shows gives way only to one that is clearly nearer.</summary>
    const float Stays = 0.9f;

    static readonly List<(WorldCharacterBillBoard Billboard, float Rank)> Names = [];
    static readonly List<Rect> Taken = [], Plates = [];
    static readonly List<Sprite> Sprites = [];
    static float _nextPlates;

    public static void Arrange(Camera camera)
    {
        if (Clock.FrameCount % FramesBetweenLooks != 0)
            return;
        if (Clock.Time >= _nextPlates || Clock.Time < _nextPlates - SecondsBetweenPlates)
            FindPlates();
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
        bool areHidden = UIManager.Instance.IsHudBehindTalk;
        foreach (var (billboard, _) in Names)
        {
            var area = billboard.NameArea(camera);
            bool isCovered = areHidden || !billboard.IsTarget && !IsFree(area, Plates);
            billboard.IsCovered = isCovered;
            billboard.IsNameShown = !isCovered && IsFree(area, Taken);
            if (billboard.IsNameShown)
                Taken.Add(area);
        }
        Names.Clear();
        Taken.Clear();
    }

    /// <summary>In shares of the screen's height, as names are.</summary>
    static void FindPlates()
    {
        _nextPlates = Clock.Time + SecondsBetweenPlates;
        Plates.Clear();
        if (UIManager.Instance.GetUIPanel(UIManager.eUIPanelType.Widget) is not { Alpha: > 0 } hud)
            return;
        hud.Object.AllInChildren(Sprites);
        var edge = new Vector2(Screen.Aspect, 1);
        foreach (var sprite in Sprites)
        {
            if (!PlatePictures.Contains(sprite.SpriteName) || sprite.FinalAlpha <= 0)
                continue;
            var (low, _, high, _) = sprite.WorldCorners;
            Vector2 from = (new Vector2(low.X, low.Y) + edge) / 2, size = new Vector2(high.X - low.X, high.Y - low.Y) / 2;
            var caption = sprite.SpriteName == "btn_round" ? size.Y * Caption : 0;
            Plates.Add(new Rect(from.X, from.Y - caption, size.X, size.Y + caption));
        }
        Sprites.Clear();
    }

    static bool IsFree(in Rect area, List<Rect> others)
    {
        foreach (var other in others)
        {
            if (other.Overlaps(area))
                return false;
        }
        return true;
    }
}
