using System.Numerics;
using Engine;

namespace VYRClient;

/// <summary>
/// Scenery and people fade while they stand between the camera and the hero, scenery also before his enemy. What the camera brushes
/// fades wholly, houses and walls only if they stand in the way: a tent or a crown before the lens fills the picture. What is taller
/// than the hero and much nearer fades too, wherever it stands: posts cross the picture from edge to edge, and tents fill its corners.
/// </summary>
sealed class ClearSight
{
    const float Faintest = 0.2f, FadesPerSecond = 4, SightRadius = 0.35f;
    /// <summary>Who fights the hero can still be told, and keeps his name.</summary>
    const float Foe = 0.5f;
    /// <summary>Far enough to fade before the drawing leaves trees out at once, as it does for every camera.</summary>
    const float Brushing = 3;
    /// <summary>What ends so far below the camera lies out of its way.</summary>
    const float BelowEye = 1;
    /// <summary>Half as wide as people are with their weapons and capes.</summary>
    const float BodyRadius = 0.7f;
    /// <summary>It stays faded for a moment: between the posts of a fence the picture would flicker.</summary>
    const float Patience = 0.4f;
    /// <summary>What still stands in full is looked at once in so many frames.</summary>
    const int Turns = 8;
    const float HouseHeight = 5;
    const float ManHeight = 2, TentWidth = 6, CrownWidth = 1.5f;
    /// <summary>As a share of the way to the hero.</summary>
    const float Foreground = 0.7f;

    static readonly int Scenery = Layers.Mask(Layers.Background, Layers.Cull1, Layers.Cull2, Layers.Cull3, Layers.Cull4, Layers.Cull5);

    readonly List<Obstacle> _obstacles = [];
    int _turn;

    /// <summary>A thing with all its levels of detail, or somebody with all that he wears.</summary>
    sealed class Obstacle(List<Renderer> parts, ZoneCharacterControl? who = null)
    {
        public readonly List<Renderer> Parts = parts;
        public readonly ZoneCharacterControl? Who = who;
        public readonly bool IsFigure = who != null;
        public float Opacity = 1, LastInWay = Clock.Time, Least = 1;
    }

    /// <param name="hero">none while the camera shows the land</param>
    /// <param name="enemy">where the camera looks besides</param>
    public void Update(Vector3 eye, Transform? hero, ZoneCharacterControl? enemy)
    {
        var view = new View(eye, hero, enemy);
        for (int i = _obstacles.Count - 1; i >= 0; i--)
        {
            if (!Fade(_obstacles[i], view))
                _obstacles.RemoveAt(i);
        }
        var shown = Renderer.Shown;
        _turn = (_turn + 1) % Turns;
        for (int i = _turn; i < shown.Count; i += Turns)
        {
            if (shown[i] is MeshRenderer { IsHiddenByLevel: false, Opacity: 1 } part && StandsInTheWay(part) && view.LeastOpacity(part) < 1)
                _obstacles.Add(new Obstacle(PartsWith(part)));
        }
        if (_turn == 0)
            FindPeople(view);
    }

    /// <summary>Shows everything again.</summary>
    public void Reset()
    {
        foreach (var obstacle in _obstacles)
            Show(obstacle, 1);
        _obstacles.Clear();
    }

    /// <summary>Gates with their towers are actors too, and fountains. What people carry is thin.</summary>
    public static bool StandsInTheWay(MeshRenderer part)
    {
        var size = part.Bounds.Size;
        return (Scenery >> part.Object.Layer & 1) != 0
            || part.Object.Layer == Layers.CharacterMesh && (size.Y > HouseHeight || size.Y > ManHeight && MathF.Min(size.X, size.Z) > ManHeight);
    }

    void FindPeople(in View view)
    {
        foreach (var zcc in ZoneManager.Instance.ZCCList)
        {
            if (view.LeastOpacity(zcc) < 1 && !IsFading(zcc))
                _obstacles.Add(new Obstacle([], zcc));
        }
    }

    bool IsFading(ZoneCharacterControl who)
    {
        foreach (var obstacle in _obstacles)
        {
            if (obstacle.Who == who)
                return true;
        }
        return false;
    }

    /// <returns>false once it stands there in full again, or is gone</returns>
    static bool Fade(Obstacle obstacle, in View view)
    {
        float least = 1;
        if (obstacle.IsFigure)
        {
            FindParts(obstacle);
            if (obstacle.Parts.Count == 0)
                return false;
            least = view.LeastOpacity(obstacle.Who!);
        }
        foreach (var part in obstacle.Parts)
        {
            if (part == null)
            {
                Show(obstacle, 1);
                return false;
            }
            if (!obstacle.IsFigure && part is MeshRenderer { IsHiddenByLevel: false } thing)
                least = MathF.Min(least, view.LeastOpacity(thing));
        }
        if (least < 1)
            (obstacle.Least, obstacle.LastInWay) = (least, Clock.Time);
        float goal = view.HasHero && Clock.Time - obstacle.LastInWay < Patience ? obstacle.Least : least, step = Clock.SmoothDelta * FadesPerSecond;
        Show(obstacle, obstacle.Opacity += Math.Clamp(goal - obstacle.Opacity, -step, step));
        return obstacle.Opacity < 1 || goal < 1;
    }

    /// <summary>Weapons may still be on their way, change hands or be taken off while he fades, and go to somebody else.</summary>
    static void FindParts(Obstacle figure)
    {
        Show(figure, 1);
        figure.Parts.Clear();
        if (figure.Who != null && figure.Who.Model is { } model && model != null)
            model.Object.AllInChildren(figure.Parts, true);
    }

    static List<Renderer> PartsWith(MeshRenderer part) =>
        part.GetInParents<LodGroup>() is { } levels ? levels.Object.AllInChildren<Renderer>(true) : [part];

    static void Show(Obstacle obstacle, float opacity)
    {
        if (obstacle.Who != null)
            obstacle.Who.IsFaded = opacity < Foe;
        foreach (var part in obstacle.Parts)
        {
            if (part != null)
                part.Opacity = opacity;
        }
    }

    /// <summary>What the camera is to see in this frame.</summary>
    readonly struct View(Vector3 eye, Transform? hero, ZoneCharacterControl? enemy)
    {
        const float ChestHeight = 1.2f;

        readonly Vector3 _hero = hero != null ? Chest(hero) : eye, _enemy = enemy != null ? Chest(enemy.Transform) : eye;

        public bool HasHero => hero != null;

        public float LeastOpacity(MeshRenderer part)
        {
            var bounds = part.Bounds;
            var size = bounds.Size;
            // Chiefs live in tents as large as houses.
            bool isTent = part.Material is { Shading: Shading.Lit }
                && (size is { Y: < HouseHeight, X: < TentWidth, Z: < TentWidth } || part.Name.Contains("tent", StringComparison.Ordinal));
            float away = part.GivesWay || isTent ? bounds.DistanceTo(eye) : float.PositiveInfinity;
            if (away < Brushing && bounds.Max.Y > eye.Y - BelowEye)
                return 0;
            if (hero != null && (isTent || MathF.Min(size.X, size.Z) < CrownWidth) && size.Y > ManHeight && away < Vector3.Distance(eye, _hero) * Foreground)
                return Faintest;
            // Of actors one may be the enemy, whom nobody wants to fade.
            bool isInWay = part.Touches(eye, _hero, SightRadius) || part.Object.Layer != Layers.CharacterMesh && part.Touches(eye, _enemy, SightRadius);
            // Right before the lens even a faint wall lies over the whole picture, and its corners cut that into strips.
            return isInWay && part.Material is { Shading: Shading.Lit } ? bounds.DistanceTo(eye) < Brushing ? 0 : Faintest : 1;
        }

        /// <summary>Only who stands before the hero himself: his companions around the enemy belong to the fight.</summary>
        public float LeastOpacity(ZoneCharacterControl who)
        {
            if (hero == null || who.Transform == hero || who.IsMyPC || !who.IsModelVisible || who.charAi.IsFieldObject())
                return 1;
            Vector3 way = _hero - eye, to = Chest(who.Transform) - eye;
            // Right before the lens a bat is as large as the world.
            if ((to with { Y = 0 }).LengthSquared() < BodyRadius * BodyRadius && MathF.Abs(to.Y) < ManHeight)
                return 0;
            if (who == enemy)
                return 1;
            float length = way.Length(), along = Vector3.Dot(to, way) / MathF.Max(length, 1e-3f);
            if (along > length - 2 * BodyRadius)
                return 1;
            // Behind the eye too: a shoulder reaches into the picture.
            var aside = to - way * (MathF.Max(along, 0) / MathF.Max(length, 1e-3f));
            return (aside with { Y = 0 }).LengthSquared() >= BodyRadius * BodyRadius ? 1 : ZonePlayer.Instance.GetAggroTableValue(who.charAi.zId) > 0 ? Foe : Faintest;
        }

        static Vector3 Chest(Transform who) => who.Position + new Vector3(0, ChestHeight, 0);
    }
}
