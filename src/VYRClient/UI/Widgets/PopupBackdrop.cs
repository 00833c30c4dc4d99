using Engine;

namespace VYRClient;

/// <summary>
/// Darkens all that lies behind a popup, and a moment longer: where the next popup follows after some frames, the screen must not flash between them.
/// </summary>
public sealed class PopupBackdrop : Component, ILateFrame
{
    const float HoldSeconds = 0.06f, FadeSeconds = 0.1f;

    static Sprite? _fading;

    /// <summary>Keeps the darkness when the popup goes. It is laid over the popup at once, and so below whatever comes later.</summary>
    Sprite? _fadeOut;

    /// <summary>Questions that wait for their turn are on, but out of sight.</summary>
    void ILateFrame.LateFrame()
    {
        if (!GetComponent<Sprite>()!.IsVisible)
            BeginFadeOut();
        else if (_fadeOut == null)
            PrepareFadeOut();
    }

    protected override void OnDisabled() => BeginFadeOut();

    void PrepareFadeOut()
    {
        EndFading();
        var layer = GetInParents<Panel>()!.Object;
        _fadeOut = new SceneObject("BackdropFade", layer) { Layer = layer.Layer }.AddComponent<Sprite>();
        _fadeOut.Alpha = 0;
        _fadeOut.AnchorTo(layer);
    }

    void BeginFadeOut()
    {
        if (_fadeOut == null)
            return;
        EndFading();
        _fadeOut.Color = GetComponent<Sprite>()!.Color;
        var fade = TweenAlpha.Begin(_fadeOut.Object, FadeSeconds, 0);
        fade.Delay = HoldSeconds;
        fade.Curve = TweenCurve.EaseIn;
        fade.IgnoresTimeScale = true;
        fade.Finished.Add(() => Destroy(fade.Object));
        _fading = _fadeOut;
        _fadeOut = null;
    }

    /// <summary>One at a time: two would be darker than a popup.</summary>
    static void EndFading()
    {
        if (_fading == null)
            return;
        _fading.Object.SetActive(false);
        Destroy(_fading.Object);
    }
}
