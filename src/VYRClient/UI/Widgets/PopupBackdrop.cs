using Engine;

namespace VYRClient;

/// <summary>Keeps the screen dark between two popups, to avoid a flash.</summary>
public sealed class PopupBackdrop : Component, ILateFrame
{
    const float HoldSeconds = 0.06f, FadeSeconds = 0.1f;

    static Sprite? _fadingCopy;

    /// <summary>Copy of the backdrop, which fades out after the popup closes.</summary>
    Sprite? _copy;

    /// <summary>Checks visibility each frame, because popups that wait for their turn are active, but out of view.</summary>
    void ILateFrame.LateFrame()
    {
        if (!GetComponent<Sprite>()!.IsVisible)
            BeginFadeOut();
        else if (_copy == null)
            CreateFadeOut();
    }

    protected override void OnDisabled() => BeginFadeOut();

    /// <summary>Creates the backdrop's copy while the popup is still open. Otherwise, it would cover popups that open later.</summary>
    void CreateFadeOut()
    {
        EndFading();
        var panel = GetInParents<Panel>()!.Object;
        _copy = new SceneObject("BackdropFade", panel) { Layer = panel.Layer }.AddComponent<Sprite>();
        _copy.Alpha = 0;
        _copy.AnchorTo(panel);
    }

    void BeginFadeOut()
    {
        if (_copy == null)
            return;
        EndFading();
        _copy.Color = GetComponent<Sprite>()!.Color;
        var fade = TweenAlpha.Begin(_copy.Object, FadeSeconds, alpha: 0);
        fade.Delay = HoldSeconds;
        fade.Curve = TweenCurve.EaseIn;
        fade.IgnoresTimeScale = true;
        fade.Finished.Add(() => Destroy(fade.Object));
        _fadingCopy = _copy;
        _copy = null;
    }

    /// <summary>Removes the fading backdrop, because two would make the screen too dark.</summary>
    static void EndFading()
    {
        if (_fadingCopy == null)
            return;
        _fadingCopy.Object.SetActive(false);
        Destroy(_fadingCopy.Object);
    }
}
