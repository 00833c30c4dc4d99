using System.Collections;
using System.Numerics;
using Engine;

namespace VYRClient;

/// <summary>A UI element that notifies its window every half second while held down, until a drag begins.</summary>
public class UIEventObjectHold : UIEventObject, ITouchable
{
    const float TickSeconds = 0.5f;

    Coroutine? ticking;

    /// <summary>Seconds since the press, in steps of half a second; 0 after a release or drag.</summary>
    public float HoldTime { get; private set; }

    public void StartHold()
    {
        ResetHold();
        ticking = StartCoroutine(Tick());
    }

    public void ResetHold()
    {
        StopCoroutine(ticking);
        HoldTime = 0;
    }

    void ITouchable.OnPress(bool pressed)
    {
        if (pressed)
            StartHold();
        else
            ResetHold();
        Tell(pressed ? UIEventType.Pressed : UIEventType.Release);
    }

    void ITouchable.OnDrag(Vector2 delta) => ResetHold();

    IEnumerator Tick()
    {
        while (true)
        {
            // Waits first, because a quick click must not count as holding.
            yield return Waiters.Seconds(TickSeconds);
            HoldTime += TickSeconds;
            Tell(UIEventType.Hold);
        }
    }
}
