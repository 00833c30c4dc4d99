using System.Collections;
using System.Numerics;
using Engine;

namespace VYRClient;

/// <summary>Tells of a press again every half second while it lasts.</summary>
public class UIEventObjectHold : UIEventObject, ITouchable
{
    const float TickSeconds = 0.5f;

    bool _isPressed;
    float _holdTime;

    /// <summary>The ticks since the press, in seconds.</summary>
    public float HoldTime => _holdTime;

    public void StartHold() => SetPressed(true);
    public void ResetHold() => SetPressed(false);

    void ITouchable.OnPress(bool pressed)
    {
        SetPressed(pressed);
        Tell(pressed ? UIEventType.Pressed : UIEventType.Release);
    }

    void ITouchable.OnDrag(Vector2 delta) => ResetHold();

    protected override void OnEnabled()
    {
        base.OnEnabled();
        StartRoutine(Tick());
    }

    void SetPressed(bool pressed)
    {
        _isPressed = pressed;
        _holdTime = 0;
    }

    /// <summary>Runs on freely: the first tick comes within half a second of the press.</summary>
    IEnumerator Tick()
    {
        ResetHold();
        while (true)
        {
            yield return Waiters.Seconds(TickSeconds);
            if (!_isPressed)
                continue;
            _holdTime += TickSeconds;
            Tell(UIEventType.Hold);
        }
    }
}
