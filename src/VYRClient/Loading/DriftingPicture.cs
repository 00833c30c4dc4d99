using Engine;

namespace VYRClient;

/// <summary>Slowly pans and zooms its widget's texture. New textures fade in.</summary>
public sealed class DriftingPicture : Component, IEachFrame
{
    const float FadeSeconds = 0.6f, PanSeconds = 47, ZoomSeconds = 31;

    /// <summary>Average visible fraction of the texture, and its maximum change by the zoom.</summary>
    const float VisibleFraction = 0.9f, ZoomRange = 0.035f;

    Texture? _shown;
    float _fade = 1;

    /// <summary>The widget behind this one. It shows the previous texture during a fade.</summary>
    public TextureWidget? Before;

    /// <summary>The background. Inactive while a texture hides it, to save drawing time.</summary>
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
        // Limits the time step: a long frame would skip the fade.
        _fade = Math.Min(1, _fade + Math.Min(Clock.RealDelta, 0.05f) / FadeSeconds);
        picture.Alpha = _fade * _fade * (3 - 2 * _fade);
        var isScreenFadingOut = picture.FinalAlpha < picture.Alpha;
        // Keeps all layers while the loading screen fades out. Otherwise, the new scene would suddenly show.
        if (!isScreenFadingOut)
        {
            if (_fade == 1 && Before != null)
                Before.MainTexture = null;
            if (Behind != null)
                Behind.SetActive(_fade < 1 || _shown == null);
        }

        SelectPart(picture);
        if (Before != null)
            SelectPart(Before);
    }

    /// <summary>Selects the part of the texture that is visible now. The part fills the widget without distortion.</summary>
    static void SelectPart(TextureWidget picture)
    {
        var texture = picture.MainTexture;
        if (texture == null || picture.Height == 0)
            return;
        var time = Clock.RealTime;
        var visible = VisibleFraction + ZoomRange * (float)Math.Sin(time / ZoomSeconds * Math.Tau);
        var widgetAspect = picture.Width / picture.Height;
        var textureAspect = (float)texture.Width / texture.Height;
        var width = visible * Math.Min(1, widgetAspect / textureAspect);
        var height = visible * Math.Min(1, textureAspect / widgetAspect);
        var pan = 0.5f + 0.5f * (float)Math.Sin(time / PanSeconds * Math.Tau);
        picture.Part = new Rect((1 - width) * pan, (1 - height) * (1 - pan), width, height);
    }
}
