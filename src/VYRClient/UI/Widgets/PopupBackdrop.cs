using Engine;

namespace VYRClient;

/// <summary>
/// Darkens the screen behind a popup, and for a moment after it closes: otherwise the screen would flash if another popup opens some frames later.
/// </summary>
public sealed class PopupBackdrop : Component, ILateFrame
{
    const float HoldSeconds = 0.06f, FadeSeconds = 0.1f;

    static Sprite? _fading;

    /// <summary>Copy of the backdrop that fades out when the popup closes. Created while the popup is shown, so that it lies below popups that open later.</summary>
    Sprite? _fadeOut;

    /// <summary>Checks visibility each frame, because popups that wait for their turn are active, but out of view.</summary>
    void ILateFrame.LateFrame()
    {
        if (!GetComponent<Sprite>()!.IsVisible)
            BeginFadeOut();
        else if (_fadeOut == null)
            CreateFadeOut();
    }

    protected override void OnDisabled() => BeginFadeOut();

    void CreateFadeOut()
    {
        EndFading();
        var layer = GetInParents<Panel>()!.Object;
        _fadeOut = new SceneObject("BackdropFade", layer) { Layer = layer.Layer }.AddComponent<Sprite>();
        _fadeOut.Alpha = 0;
        _fadeOut.AnchorTo(layer);
    }

    /// <summary>Lets the copy fade out. Does nothing if it is fading already.</summary>
    void BeginFadeOut()
    {
        if (_fadeOut == null)
            return;
        EndFading();
        _fadeOut.Color = GetComponent<Sprite>()!.Color;
        var fade = TweenAlpha.Begin(_fadeOut.Object, FadeSeconds, alpha: 0);
        fade.Delay = HoldSeconds;
        fade.Curve = TweenCurve.EaseIn;
        fade.IgnoresTimeScale = true;
        fade.Finished.Add(() => Destroy(fade.Object));
        _fading = _fadeOut;
        _fadeOut = null;
    }

    /// <summary>Removes the backdrop that is fading out. Two backdrops at a time would make the screen too dark.</summary>
    static void EndFading()
    {
        if (_fading == null)
            return;
        _fading.Object.SetActive(false);
        Destroy(_fading.Object);
    }
}
