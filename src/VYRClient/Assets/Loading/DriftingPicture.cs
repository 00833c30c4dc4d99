using Engine;

namespace VYRClient;

/// <summary>Has the picture of its object fill the screen and drift slowly; a new one comes up softly over the one before.</summary>
public sealed class DriftingPicture : Component, IEachFrame
{
    const float FadeSeconds = 0.6f, Nearness = 0.9f, Breath = 0.035f, CrossSeconds = 47, NearSeconds = 31;

    Texture? _shown;
    float _fade = 1;

    /// <summary>Lies below and holds the picture before.</summary>
    public TextureWidget? Before;

    /// <summary>What shows where there is no picture. It costs nothing while one covers it.</summary>
    public SceneObject? Behind;

    public void EachFrame()
    {
        var picture = GetComponent<TextureWidget>()!;
        if (!ReferenceEquals(picture.MainTexture, _shown))
        {
            if (Before != null)
                Before.MainTexture = _shown;
            _shown = picture.MainTexture;
            _fade = 0;
        }
        // A hitch while something loads must not swallow the fade.
        _fade = Math.Min(1, _fade + Math.Min(Clock.RealDelta, 0.05f) / FadeSeconds);
        picture.Alpha = _fade * _fade * (3 - 2 * _fade);
        // While the whole screen fades away, the new land would leap through whatever goes from below the picture.
        if (picture.FinalAlpha >= picture.Alpha)
        {
            if (_fade == 1 && Before != null)
                Before.MainTexture = null;
            if (Behind != null)
                Behind.SetActive(_fade < 1 || _shown == null);
        }

        Place(picture);
        if (Before != null)
            Place(Before);
    }

    /// <summary>Shows the part that fills the widget without distortion, a little nearer than need be.</summary>
    static void Place(TextureWidget picture)
    {
        if (picture.MainTexture is not { } texture || texture == null || picture.Height == 0)
            return;
        var time = Clock.RealTime;
        var share = (Nearness + Breath * (float)Math.Sin(time / NearSeconds * Math.Tau));
        var shape = picture.Width / picture.Height / ((float)texture.Width / texture.Height);
        var width = share * Math.Min(1, shape);
        var height = share * Math.Min(1, 1 / shape);
        var across = 0.5f + 0.5f * (float)Math.Sin(time / CrossSeconds * Math.Tau);
        picture.Part = new Rect((1 - width) * across, (1 - height) * (1 - across), width, height);
    }
}
