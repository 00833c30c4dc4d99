using System.Numerics;
using Engine;

namespace VYRClient;

/// <summary>The scenery around the camera that nobody can see through, for whoever asks what stands behind it.</summary>
static class SceneryInSight
{
    /// <summary>Names show up to 30 metres from the hero, and the camera stands behind him.</summary>
    const float Reach = 45;

    static readonly List<MeshRenderer> Parts = [];

    public static void Gather(Vector3 eye)
    {
        Parts.Clear();
        var shown = Renderer.Shown;
        for (int i = 0; i < shown.Count; i++)
        {
            if (shown[i] is MeshRenderer { IsHiddenByLevel: false, Opacity: 1, Material.IsTransparent: false } part && ClearSight.StandsInTheWay(part)
                && part.Bounds.DistanceTo(eye) < Reach)
                Parts.Add(part);
        }
    }

    /// <summary>Whether most of a line across the view is hidden. A post before it does not count, nor does what belongs to its owner.</summary>
    public static bool Hides(Vector3 eye, Vector3 middle, Vector3 half, Transform owner)
    {
        bool left = false, center = false, right = false;
        float reach = half.Length();
        foreach (var part in Parts)
        {
            if (part == null || !part.Touches(eye, middle, reach) || part.Transform.IsUnder(owner))
                continue;
            left = left || part.Touches(eye, middle - half, 0);
            center = center || part.Touches(eye, middle, 0);
            right = right || part.Touches(eye, middle + half, 0);
            if (center ? left || right : left && right)
                return true;
        }
        return false;
    }
}
