using System.Numerics;
using Engine;

namespace VYRClient;

/// <summary>
/// Names show whole or not at all. Where they would lie on each other, one shows: the target's, or else the nearest. Beside the target
/// common enemies leave theirs away, and of a pack of one kind a single one is named. None lies on the hero or on somebody nearer, or on
/// the roofs behind far townspeople. What the HUD's plates would cut does not show, nor what stands behind scenery or belongs to somebody
/// whom the camera looks through, and nothing does while a talk has the screen.
/// </summary>
static class NameCrowd
{
    const int FramesBetweenLooks = 6;
    const float SecondsBetweenPlates = 0.25f;

    /// <summary>What is pressed on the HUD. What is read there lies on a ground that hides the world.</summary>
    static readonly HashSet<string> ButtonPictures = ["btn_icon", "btn_round", "btn_small", "hud_skill", "hud_skill_locked", "hud_skill_main", "slot", "slot_free"];

    /// <summary>News go by themselves.</summary>
    static readonly HashSet<string> NewsPictures = ["notice", "toast"];

    /// <summary>Some news come as popups, and cut names as the HUD's do.</summary>
    static readonly UIManager.eUIPanelType[] PopupPanels = [UIManager.eUIPanelType.Popup1, UIManager.eUIPanelType.Popup2, UIManager.eUIPanelType.Popup3];

    /// <summary>Round buttons have their name below them, as a share of their height.</summary>
    const float Caption = 0.4f;

    /// <summary>Names and plates that nearly meet would touch before the next look. Of the screen's height.</summary>
    const float Edge = 0.012f;

    /// <summary>Banners fade for a while after they can be read.</summary>
    const float LeastAlpha = 0.2f;

    /// <summary>Where somebody's face is, as a share of his height, and how high he must stand on the screen for it to be seen. Of a boss everything is.</summary>
    const float Face = 0.25f, WholeBody = 1, LeastHeight = 0.09f;

    /// <summary>A name that shows gives way only to one that is clearly nearer.</summary>
    const float Stays = 0.9f;

    /// <summary>How close the members of a pack stand.</summary>
    const float PackMetres = 5;

    /// <summary>The target stands for every kind.</summary>
    const int AnyKind = 0;

    static readonly List<(WorldCharacterBillBoard Billboard, float Rank, float Depth)> Names = [];
    static readonly List<(Vector2 Place, int Kind)> NamedFoes = [];
    static readonly List<(Rect Area, float Depth, float Face)> Bodies = [];
    static readonly List<Rect> Taken = [], Plates = [], Speeches = [];

    /// <summary>The plates of news, and windows: the target's speech waits behind them too.</summary>
    static readonly List<Rect> Passing = [];

    static readonly List<Sprite> Sprites = [];
    static float _nextPlates;

    /// <summary>After a window the HUD's parts fade in, and names wait for them.</summary>
    static bool _wasHudUp, _isHudComing;

    static bool IsHudUp => UIManager.Instance.GetUIPanel(UIManager.eUIPanelType.Widget) is { Alpha: > 0 };

    /// <summary>What is read or pressed on the HUD.</summary>
    public static bool IsPlate(Sprite sprite) => sprite.HidesWorld || ButtonPictures.Contains(sprite.SpriteName);

    /// <param name="area">in shares of the screen's height</param>
    public static bool IsBehindHud(in Rect area) => !IsFree(area, Plates);

    public static void Arrange(Camera camera)
    {
        if (Clock.FrameCount % FramesBetweenLooks != 0)
        {
            HideCut(camera);
            return;
        }
        if (IsHudUp != _wasHudUp)
            (_wasHudUp, _isHudComing, _nextPlates) = (IsHudUp, IsHudUp, Clock.Time + SecondsBetweenPlates);
        if (Clock.Time >= _nextPlates || Clock.Time < _nextPlates - SecondsBetweenPlates)
            FindPlates();
        var eye = camera.Transform;
        foreach (var zcc in ZoneManager.Instance.ZCCList)
        {
            if (zcc.uiBillboard is not { } billboard || billboard == null || !billboard.HasCharacter)
                continue;
            var depth = Vector3.Dot(billboard.Transform.Position - eye.Position, eye.Forward);
            if (depth <= camera.Near)
                continue;
            if (zcc.IsMyPC)
                Bodies.Add((billboard.BodyArea(camera), 0, 0));
            else if (zcc is { IsModelVisible: true, IsFaded: false, charAi: var who } && who.IsAlive() && (who.IsUser() || who.IsMonster() || who.IsNpc()))
                Bodies.Add((billboard.BodyArea(camera), depth, who.IsUncommonMonster() ? WholeBody : who.IsMonster() ? 0 : Face));
            if (billboard.IsEmpty)
                continue;
            billboard.ShowTitleNearby();
            // The target first, then the player himself.
            Names.Add((billboard, billboard.IsLivingTarget ? -2 : billboard.IsOwn ? -1 : billboard.IsNameShown ? depth * Stays : depth, depth));
        }
        Names.Sort(static (a, b) => a.Rank.CompareTo(b.Rank));
        SceneryInSight.Gather(eye.Position);
        bool areHidden = UIManager.Instance.isTalkingNPC || _isHudComing;
        foreach (var (billboard, _, depth) in Names)
        {
            bool isTarget = billboard.IsLivingTarget, isFirst = isTarget || billboard.IsOwn;
            billboard.IsOneOfPack = !isTarget && billboard.IsCommonEnemy && IsBesideNamedFoe(billboard);
            if (billboard.IsOwn && IsOnFace(billboard.WholeArea(camera)))
                billboard.KeepOffFace();
            var area = billboard.NameArea(camera);
            bool byHud = areHidden || !isTarget && !IsFree(area, Plates), isCovered = byHud || billboard.IsFaded || !isFirst && billboard.IsBehindScenery(eye);
            billboard.Cover(byHud, isCovered);
            if (!isCovered && billboard.ChatBox is { } bubble)
            {
                var home = bubble.Area(camera);
                var aside = WayOut(home);
                bubble.IsCovered = !bubble.Slide(aside) && (!isTarget || !IsFree(home, Passing));
                if (aside == 0)
                    MakeRoom(bubble, home, camera);
                // Two on each other can't be read: the talk of townspeople waits, that of players is never lost.
                var goal = bubble.GoalArea(camera);
                if (!isTarget && billboard.IsNpc && !IsFree(goal with { X = goal.X + Edge, Width = goal.Width - 2 * Edge }, Speeches))
                    bubble.IsCovered = true;
            }
            bool shows = !isCovered && !IsCut(area) && IsFree(area, Taken) && (isFirst || !billboard.IsTooFarToRead && !LiesOnSomebody(area, depth));
            billboard.IsNameShown = shows;
            if (shows && area.Height > 0)
                Taken.Add(area);
            // Farther names would be read through the bubble.
            if (billboard.ChatBox is { IsCovered: false } speech)
            {
                var place = speech.GoalArea(camera);
                HideNamesBelow(place, billboard, camera);
                Taken.Add(place);
                Speeches.Add(place with { X = place.X - Edge, Width = place.Width + 2 * Edge });
            }
            // A boss has its name on the HUD.
            if ((isTarget || billboard.IsNameShown) && billboard.EnemyKind is { } kind)
                NamedFoes.Add((billboard.Transform.Position.ToVector2(), isTarget ? AnyKind : kind));
        }
        Names.Clear();
        NamedFoes.Clear();
        Taken.Clear();
        Speeches.Clear();
        Bodies.Clear();
    }

    /// <summary>As the camera turns, names reach the plates between two looks.</summary>
    static void HideCut(Camera camera)
    {
        foreach (var zcc in ZoneManager.Instance.ZCCList)
        {
            if (zcc.uiBillboard is { } billboard && billboard != null && billboard.HasCharacter && billboard.IsNameShown && IsCut(billboard.NameArea(camera)))
                billboard.IsNameShown = false;
        }
    }

    /// <summary>By the HUD or the sides of the picture. That holds for the target's name too, which the HUD has in full.</summary>
    static bool IsCut(in Rect area) => area.X < 0 || area.Right > Screen.Aspect || !IsFree(area, Plates);

    /// <summary>How far something must move aside from the HUD's plates or into the picture, as a share of its width.</summary>
    static float WayOut(in Rect area)
    {
        var way = WayPast(area, Plates);
        var wayIn = WayIn(area with { X = area.X + way * area.Width });
        // Between a plate and the picture's side there is no room, and no bubble moves by its whole width.
        return way == 0 || wayIn == 0 ? way + wayIn : MathF.CopySign(1, wayIn);
    }

    static float WayIn(in Rect area) => area.X < 0 ? -area.X / area.Width : Math.Min(Screen.Aspect - area.Right, 0) / area.Width;

    /// <summary>From the speech of somebody nearer a bubble moves as far as it can, but not under the HUD or out of the picture.</summary>
    static void MakeRoom(WorldChatBox bubble, in Rect home, Camera camera)
    {
        bubble.Slide(WayPast(home, Speeches));
        var goal = bubble.GoalArea(camera);
        bubble.Slide((goal.X - home.X) / home.Width + WayOut(goal));
    }

    /// <summary>Who speaks may stand behind somebody whose name already has its place.</summary>
    static void HideNamesBelow(in Rect speech, WorldCharacterBillBoard speaker, Camera camera)
    {
        foreach (var (billboard, _, _) in Names)
        {
            if (billboard == speaker)
                return;
            if (billboard.NameArea(camera).Overlaps(speech))
                billboard.IsNameShown = false;
        }
    }

    static float WayPast(in Rect area, List<Rect> others)
    {
        foreach (var other in others)
        {
            if (other.Overlaps(area))
                return (other.Center.X < area.Center.X ? other.Right - area.X : other.X - area.Right) / area.Width;
        }
        return 0;
    }

    static bool IsBesideNamedFoe(WorldCharacterBillBoard billboard)
    {
        var (place, reach) = (billboard.Transform.Position.ToVector2(), billboard.IsNameShown ? PackMetres * Stays : PackMetres);
        foreach (var (foe, kind) in NamedFoes)
        {
            if ((kind == AnyKind || kind == billboard.EnemyKind) && Vector2.DistanceSquared(foe, place) < reach * reach)
                return true;
        }
        return false;
    }

    /// <summary>The hero is the one whose name the player knows: it covers nobody's face.</summary>
    static bool IsOnFace(in Rect area)
    {
        foreach (var (body, _, face) in Bodies)
        {
            if (face > 0 && body.Height > LeastHeight && area.Overlaps(body with { Y = body.Bottom - body.Height * face, Height = body.Height * face }))
                return true;
        }
        return false;
    }

    static bool LiesOnSomebody(in Rect area, float depth)
    {
        foreach (var (body, bodyDepth, _) in Bodies)
        {
            if (bodyDepth < depth && body.Overlaps(area))
                return true;
        }
        return false;
    }

    /// <summary>Windows count too.</summary>
    static void FindPlates()
    {
        (_nextPlates, _isHudComing) = (Clock.Time + SecondsBetweenPlates, false);
        Plates.Clear();
        Passing.Clear();
        UIManager.Instance.FindWindows(Plates);
        Passing.AddRange(Plates);
        foreach (var panel in PopupPanels)
            FindPlates(panel, true);
        FindPlates(UIManager.eUIPanelType.Widget, false);
    }

    static void FindPlates(UIManager.eUIPanelType panel, bool isNewsOnly)
    {
        if (UIManager.Instance.GetUIPanel(panel) is not { Alpha: > 0 } layer)
            return;
        layer.Object.AllInChildren(Sprites);
        foreach (var sprite in Sprites)
        {
            bool isNews = NewsPictures.Contains(sprite.SpriteName);
            if (!isNews && (isNewsOnly || !IsPlate(sprite)) || sprite.FinalAlpha < LeastAlpha)
                continue;
            var area = UIManager.AreaOf(sprite);
            var caption = sprite.SpriteName == "btn_round" ? area.Height * Caption : 0;
            Plates.Add(new Rect(area.X - Edge, area.Y - caption - Edge, area.Width + 2 * Edge, area.Height + caption + 2 * Edge));
            if (isNews)
                Passing.Add(area);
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
