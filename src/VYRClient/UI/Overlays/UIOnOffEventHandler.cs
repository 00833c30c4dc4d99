using System.Collections;
using Engine;

namespace VYRClient;

/// <summary>Toggles objects and plays a sprite animation, for buttons in UI templates.</summary>
public class UIOnOffEventHandler : Component
{
    string baseSpriteName = "";
    Sprite? baseSprite;
    SpriteAnimation? spriteAnimation;

    /// <summary>The animation that is playing, and the one that was started last.</summary>
    Coroutine? coAnimationPlay, coNewAnimationPlay;

    [Operation]
    public void PlaySpriteAnimation()
    {
        if (spriteAnimation == null)
            return;
        spriteAnimation.Enabled = true;
        coNewAnimationPlay = StartCoroutine(CoPlay());
    }

    [PublicAPI] public void ToggleObject(SceneObject o) => o.SetActive(!o.ActiveInHierarchy);

    [PublicAPI]
    public void ToggleObjects(SceneObject? a, SceneObject? b = null, SceneObject? c = null, SceneObject? d = null)
    {
        if (a == null)
            return;
        var isOn = !a.ActiveInHierarchy;
        foreach (var target in (ReadOnlySpan<SceneObject?>)[a, b, c, d])
            Set(target, isOn);
    }

    /// <summary>Toggles <paramref name="a"/>. <paramref name="b"/> gets the same state, <paramref name="x"/> and <paramref name="y"/> get the opposite.</summary>
    [PublicAPI]
    public void ToggleObjectDeactive(SceneObject? a, SceneObject? b, SceneObject? x, SceneObject? y)
    {
        if (a == null)
            return;
        var wasOn = a.ActiveInHierarchy;
        Set(a, !wasOn);
        Set(b, !wasOn);
        Set(x, wasOn);
        Set(y, wasOn);
    }

    protected override void OnWake()
    {
        spriteAnimation = GetComponent<SpriteAnimation>();
        if (spriteAnimation != null)
            spriteAnimation.Enabled = false;
        baseSprite = GetComponent<Sprite>();
        if (baseSprite != null)
            baseSpriteName = baseSprite.SpriteName;
    }

    protected override void OnEnabled() => ShowBase();

    protected override void OnDisabled()
    {
        coAnimationPlay = null;
        coNewAnimationPlay = null;
    }

    static void Set(SceneObject? target, bool isOn)
    {
        if (target != null)
            target.SetActive(isOn);
    }

    void ShowBase()
    {
        if (baseSprite != null)
            baseSprite.SpriteName = baseSpriteName;
    }

    IEnumerator CoPlay()
    {
        if (coAnimationPlay is not null)
        {
            coAnimationPlay.Stop();
            yield return null;
        }
        spriteAnimation!.ResetToBeginning();
        spriteAnimation.Play();
        yield return null;
        // Stores this coroutine after a yield, because coNewAnimationPlay is not set before the first yield.
        coAnimationPlay = coNewAnimationPlay;
        do
            yield return Waiters.EndOfFrame;
        while (spriteAnimation.IsPlaying);
        coAnimationPlay = null;
        ShowBase();
    }
}
