using System.Numerics;
using Engine;

namespace VYRClient;

/// <summary>Fades trees and other objects that hide the player's character. Walls stop the camera instead.</summary>
sealed class CameraOcclusionFade
{
    const float Faintest = 0.2f, FadesPerSecond = 4, SightRadius = 0.35f;
    /// <summary>Number of frames over which the check of all renderers is spread.</summary>
    const int FramesPerCheck = 8;

    readonly List<MeshRenderer> _fading = [];
    int _frame;

    public void Update(Vector3 eye, Vector3 hero)
    {
        for (var i = _fading.Count - 1; i >= 0; i--)
        {
            var part = _fading[i];
            if (part != null)
                Fade(part, goal: part.Touches(eye, hero, SightRadius) ? Faintest : 1);
            if (part == null || part.Opacity == 1)
                _fading.RemoveAt(i);
        }
        var shown = Renderer.Shown;
        _frame = (_frame + 1) % FramesPerCheck;
        for (var i = _frame; i < shown.Count; i += FramesPerCheck)
        {
            // Also fades hidden levels of detail, because one may become visible next.
            if (shown[i] is MeshRenderer { HidesNearCamera: true, Opacity: 1 } part && part.Touches(eye, hero, SightRadius))
                _fading.Add(part);
        }
    }

    /// <summary>Makes all faded renderers opaque again.</summary>
    public void Reset()
    {
        foreach (var part in _fading)
        {
            if (part != null)
                part.Opacity = 1;
        }
        _fading.Clear();
    }

    static void Fade(MeshRenderer part, float goal)
    {
        var step = Clock.SmoothDelta * FadesPerSecond;
        part.Opacity += Math.Clamp(goal - part.Opacity, -step, step);
    }
}
