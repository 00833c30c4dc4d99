using System.Collections;
using System.Numerics;
using Engine;

namespace VYRClient;

/// <summary>Tells of a press again every half second while it lasts.</summary>
public class UIEventObjectHold : UIEventObject, ITouchable
{
    const float TickSeconds = 0.5f;

    Coroutine? ticking;

    /// <summary>The ticks since the press, in seconds.</summary>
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

    /// <summary>Counts from the press, so that a quick click never passes for a held one.</summary>
    IEnumerator Tick()
    {
        while (true)
        {
            yield return Waiters.Seconds(TickSeconds);
            HoldTime += TickSeconds;
            Tell(UIEventType.Hold);
        }
    }
}
