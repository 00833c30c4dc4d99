using System.Collections;
using Engine;

namespace VYRClient;

/// <summary>Shows an item's cooldown on a slider and a label. Either may be missing.</summary>
public sealed class UICoolDown : Component
{
    public delegate void CoolTimeEndDelegate(int id);

    /// <summary>Seconds for which an item stays disabled after its cooldown has ended.</summary>
    const float Margin = 0.2f;

    public ProgressBar? sliderCooldown;
    public Label? labelCooldown;
    public SpriteAnimation? aniActivated, aniPressed;

    /// <summary>Whether the slider shows the time passed instead of the time left.</summary>
    public bool isReverseSlider;

    Sprite? spriteCooldown, spriteActivated, spritePressed;
    Coroutine? _counting;
    float _endCoolTime;
    int id, _shownSeconds = -1;
    bool isInit;

    public bool IsRunning { get; private set; }
    public CoolTimeEndDelegate? CoolTimeEnd { get; set; }

    public void Init()
    {
        if (isInit)
            return;
        isInit = true;
        spriteCooldown = HideSpriteOf(sliderCooldown);
        spriteActivated = HideSpriteOf(aniActivated);
        spritePressed = HideSpriteOf(aniPressed);
        if (sliderCooldown != null && spriteCooldown != null)
        {
            sliderCooldown.Direction = spriteCooldown.FillDirection;
            sliderCooldown.Foreground = spriteCooldown;
        }
        SetLabel(enable: false, seconds: 0);
    }

    public void SetLabel(bool enable, float seconds)
    {
        if (labelCooldown == null)
            return;
        labelCooldown.Enabled = enable;
        var whole = seconds > 0 ? (int)seconds : -1;
        if (whole != _shownSeconds)
            labelCooldown.Text = whole < 0 ? "" : $"{whole}";
        _shownSeconds = whole;
    }

    /// <param name="enable">true to show the cooldown's sprite, false to hide it; the slider is set in both cases</param>
    public void SetSlider(bool enable, float vcur, float vmax)
    {
        if (sliderCooldown == null)
            return;
        var ratio = vmax == 0 ? 0 : vcur / vmax;
        sliderCooldown.Value = isReverseSlider ? 1 - ratio : ratio;
        if (spriteCooldown != null)
            spriteCooldown.Enabled = enable;
    }

    public void OnReset()
    {
        Init();
        StopCounting();
        SetSlider(enable: false, vcur: 0, vmax: 0);
        SetLabel(enable: false, seconds: 0);
        if (spriteActivated != null)
            spriteActivated.Enabled = false;
    }

    /// <param name="coolTime">length of the whole cooldown, in seconds</param>
    /// <param name="remainTime">time left, in seconds</param>
    /// <param name="id">argument for <see cref="CoolTimeEnd"/></param>
    public void StartCooldown(float coolTime, float remainTime, int id)
    {
        Init();
        StopCounting();
        this.id = id;
        // Skips hidden objects, which cannot run coroutines. CardHudQuickSlot calls StartCooldown again when it is shown.
        if (Object.ActiveInHierarchy)
            _counting = StartCoroutine(CoCooldown(coolTime, remainTime));
    }

    [PublicAPI] public void AddCooltime(float deltaCooltime) => _endCoolTime += deltaCooltime;

    protected override void OnWake() => Init();

    protected override void OnDisabled() => StopCounting();

    static Sprite? HideSpriteOf(Component? part)
    {
        var sprite = part == null ? null : part.GetComponent<Sprite>();
        if (sprite != null)
            sprite.Enabled = false;
        return sprite;
    }

    void StopCounting()
    {
        _counting?.Stop();
        _counting = null;
        IsRunning = false;
    }

    IEnumerator CoCooldown(float coolTime, float remainTime)
    {
        IsRunning = true;
        StartCoroutine(CoMarkStartOrEnd());
        _endCoolTime = Clock.Time + remainTime + Margin;
        while (_endCoolTime > Clock.Time)
        {
            var left = _endCoolTime - Clock.Time;
            SetLabel(enable: true, left);
            SetSlider(enable: true, left, coolTime);
            yield return null;
        }
        // Value that sets the slider to 0.
        var end = isReverseSlider ? 1 : 0;
        SetSlider(enable: false, vcur: end, vmax: 1);
        SetLabel(enable: false, seconds: 0);
        StartCoroutine(CoMarkStartOrEnd());
        IsRunning = false;
        _counting = null;
        CoolTimeEnd?.Invoke(id);
    }

    /// <summary>Plays the animation that marks the start and the end of a cooldown.</summary>
    IEnumerator CoMarkStartOrEnd()
    {
        if (spriteActivated == null)
            yield break;
        spriteActivated.Enabled = true;
        aniActivated!.ResetToBeginning();
        while (aniActivated.IsPlaying)
            yield return null;
        spriteActivated.Enabled = false;
    }
}
