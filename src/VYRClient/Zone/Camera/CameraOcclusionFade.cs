using System.Numerics;
using Engine;

namespace VYRClient;

/// <summary>What gives way to the camera fades softly while it stands before the hero: trees, posts, gates. Walls keep the camera on his side.</summary>
sealed class CameraOcclusionFade
{
    const float Faintest = 0.2f, FadesPerSecond = 4, SightRadius = 0.35f;
    /// <summary>What still stands in full is looked at once in so many frames.</summary>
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
            // The other levels of detail fade too: the next one may take this one's place.
            if (shown[i] is MeshRenderer { HidesNearCamera: true, Opacity: 1 } part && part.Touches(eye, hero, SightRadius))
                _fading.Add(part);
        }
    }

    /// <summary>Shows everything again.</summary>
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
