using Engine;

namespace VYRClient;

/// <summary>Reddens the edge of the screen, as a warning of attackers and low HP.</summary>
public class WidgetScreenMask : UIVYRWidget
{
    /// <summary>Fraction of the player's full HP below which the edge of the screen blinks.</summary>
    const float _tweenCondition = 0.2f;

    /// <summary>Whether the edge of the screen blinks even if the player's HP is not low.</summary>
    public bool _forceTween;

    Widget? _mask;
    TweenAlpha? _blinkTween;
    bool _tweenRunning;
    float _from, _to, _duration;

    public void SetPC(ZoneCharacterControl character)
    {
        character.UpdateStatEvent -= UpdateHP;
        character.UpdateStatEvent += UpdateHP;
    }

    public void UpdateHP(eStatEvent stat)
    {
        if (stat is not (eStatEvent.All or eStatEvent.HP) || !ZonePlayer.IsInstall || ZonePlayer.Instance.PC is not { } player)
            return;
        const float lowRate = _tweenCondition;
        var rate = player.GetHPRate();
        var becomesLow = !_tweenRunning && rate < lowRate;
        var hasRecovered = _tweenRunning && !_forceTween && rate > lowRate;
        if (hasRecovered || player.GetCharacterAi().IsDead())
        {
            _tweenRunning = false;
            FadeOut();
        }
        // Starts blinking when the HP rate becomes low, or at each change of the HP if _forceTween is true.
        else if (becomesLow || _forceTween)
        {
            _tweenRunning = true;
            StartBlinking();
        }
    }

    /// <summary>Flashes the edge of the screen once. If the edge was blinking, the blinking continues afterwards.</summary>
    public void PlayOnce()
    {
        Play(TweenStyle.Once, from: 1, to: 0, _duration * 2);
        if (_blinkTween == null)
            return;
        _blinkTween.Position = 0;
        if (_tweenRunning)
            _blinkTween.Finished.Add(StartBlinking); // the flash has interrupted the blinking
    }

    public override void Delete()
    {
        base.Delete();
        if (ZonePlayer.IsInstall && ZonePlayer.Instance.PC is { } player)
            player.UpdateStatEvent -= UpdateHP;
    }

    protected override void OnInit()
    {
        _tweenRunning = false;
        _blinkTween = GetUIEventObject<TweenAlpha>("tween");
        _mask = GetUIEventObject<Widget>("tween");
        if (_blinkTween == null)
            return;
        _blinkTween.Object.SetActive(false);
        _from = _blinkTween.From;
        _to = _blinkTween.To;
        _duration = _blinkTween.Duration;
    }

    void StartBlinking() => Play(TweenStyle.PingPong, _from, _to, _duration);

    void FadeOut()
    {
        Play(TweenStyle.Once, from: _mask == null ? 1 : _mask.Alpha, to: 0, _duration * 2);
        if (_blinkTween != null)
            _blinkTween.Finished.Add(() => _blinkTween.Object.SetActive(false));
    }

    void Play(TweenStyle style, float from, float to, float duration)
    {
        if (_blinkTween == null)
            return;
        _blinkTween.Object.SetActive(true);
        _blinkTween.Finished.Clear();
        _blinkTween.Style = style;
        _blinkTween.From = from;
        _blinkTween.To = to;
        _blinkTween.Duration = duration;
        _blinkTween.PlayForward();
    }
}
