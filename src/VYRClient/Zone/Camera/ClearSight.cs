using System.Numerics;
using Engine;

namespace VYRClient;

/// <summary>Scenery fades while it stands between the camera and the hero or his enemy, and trees also while the camera brushes them.</summary>
sealed class ClearSight
{
    const float Faintest = 0.2f, FadesPerSecond = 4, SightRadius = 0.35f;
    /// <summary>Far enough to fade before the drawing leaves them out at once, as it does for every camera.</summary>
    const float Brushing = 2.5f;
    /// <summary>It stays faded for a moment: between the posts of a fence the picture would flicker.</summary>
    const float Patience = 0.4f;
    /// <summary>What still stands in full is looked at once in so many frames.</summary>
    const int Turns = 8;
    const float HouseHeight = 5;

    static readonly int Scenery = Layers.Mask(Layers.Background, Layers.Cull1, Layers.Cull2, Layers.Cull3, Layers.Cull4, Layers.Cull5);

    readonly List<Obstacle> _obstacles = [];
    int _turn;

    /// <summary>A thing with all its levels of detail.</summary>
    sealed class Obstacle(List<MeshRenderer> parts)
    {
        public readonly List<MeshRenderer> Parts = parts;
        public float Opacity = 1, LastInWay, Least;
    }

    /// <param name="enemy">where the camera looks besides; the hero again when he has none</param>
    public void Update(Vector3 eye, Vector3 hero, Vector3 enemy)
    {
        for (int i = _obstacles.Count - 1; i >= 0; i--)
        {
            if (!Fade(_obstacles[i], eye, hero, enemy))
                _obstacles.RemoveAt(i);
        }
        var shown = Renderer.Shown;
        _turn = (_turn + 1) % Turns;
        for (int i = _turn; i < shown.Count; i += Turns)
        {
            if (shown[i] is MeshRenderer { IsHiddenByLevel: false, Opacity: 1 } part && StandsInTheWay(part) && LeastOpacity(part, eye, hero, enemy) < 1)
                _obstacles.Add(new Obstacle(PartsWith(part)) { LastInWay = Clock.Time });
        }
    }

    /// <summary>Shows everything again.</summary>
    public void Reset()
    {
        foreach (var obstacle in _obstacles)
            Show(obstacle, 1);
        _obstacles.Clear();
    }

    /// <returns>false once it stands there in full again, or is gone</returns>
    static bool Fade(Obstacle obstacle, Vector3 eye, Vector3 hero, Vector3 enemy)
    {
        float least = 1;
        foreach (var part in obstacle.Parts)
        {
            if (part == null)
                return false;
            if (!part.IsHiddenByLevel)
                least = MathF.Min(least, LeastOpacity(part, eye, hero, enemy));
        }
        if (least < 1)
            (obstacle.Least, obstacle.LastInWay) = (least, Clock.Time);
        float goal = Clock.Time - obstacle.LastInWay < Patience ? obstacle.Least : 1, step = Clock.SmoothDelta * FadesPerSecond;
        Show(obstacle, obstacle.Opacity += Math.Clamp(goal - obstacle.Opacity, -step, step));
        return obstacle.Opacity < 1 || goal < 1;
    }

    /// <summary>Gates with their towers are actors, and as tall as houses.</summary>
    static bool StandsInTheWay(MeshRenderer part) => (Scenery >> part.Object.Layer & 1) != 0
        || part.Object.Layer == Layers.CharacterMesh && part.Bounds.Max.Y - part.Bounds.Min.Y > HouseHeight;

    static float LeastOpacity(MeshRenderer part, Vector3 eye, Vector3 hero, Vector3 enemy)
    {
        if (part.GivesWay && part.Bounds.DistanceTo(eye) < Brushing)
            return 0;
        // Of actors one may be the enemy, whom nobody wants to fade.
        bool isInWay = part.Touches(eye, hero, SightRadius)
            || enemy != hero && part.Object.Layer != Layers.CharacterMesh && part.Touches(eye, enemy, SightRadius);
        return isInWay && part.Material is { Shading: Shading.Lit } ? Faintest : 1;
    }

    static List<MeshRenderer> PartsWith(MeshRenderer part) =>
        part.GetInParents<LodGroup>() is { } levels ? levels.Object.AllInChildren<MeshRenderer>(true) : [part];

    static void Show(Obstacle obstacle, float opacity)
    {
        foreach (var part in obstacle.Parts)
        {
            if (part != null)
                part.Opacity = opacity;
        }
    }
}
