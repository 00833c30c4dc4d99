using System.Numerics;
using Engine;

namespace VYRClient;

/// <summary>What gives way to the camera fades softly while it stands before the hero: trees, posts, gates. Walls keep the camera on his side.</summary>
sealed class CameraOcclusionFade
{
    const float Faintest = 0.2f, FadesPerSecond = 4, SightRadius = 0.35f;
    /// <summary>What still stands in full is looked at once in so many frames.</summary>
    const int Turns = 8;

    readonly List<MeshRenderer> _fading = [];
    int _turn;

    public void Update(Vector3 eye, Vector3 hero)
    {
        for (var i = _fading.Count - 1; i >= 0; i--)
        {
            var part = _fading[i];
            if (part == null || Fade(part, part.Touches(eye, hero, SightRadius) ? Faintest : 1) == 1)
                _fading.RemoveAt(i);
        }
        var shown = Renderer.Shown;
        _turn = (_turn + 1) % Turns;
        for (var i = _turn; i < shown.Count; i += Turns)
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

    static float Fade(MeshRenderer part, float goal)
    {
        var step = Clock.SmoothDelta * FadesPerSecond;
        return part.Opacity += Math.Clamp(goal - part.Opacity, -step, step);
    }
}
