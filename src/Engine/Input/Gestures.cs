using System.Numerics;

namespace Engine;

/// <summary>Finds taps, drags and pinches in the touches. The mouse is one finger, however many of its buttons are down.</summary>
public sealed class Gestures : Component, IEachFrame
{
    /// <summary>Assumed density of the screen: a desktop does not report its physical size.</summary>
    const float ScreenDpi = 200;
    const float LongestTap = 0.5f, WidestTap = 16;

    record struct Finger(int Id, Vector2 Start, Vector2 Before, Vector2 Now, float Age, bool HasStrayed);

    readonly List<Finger> _fingers = [];

    public event Action<Vector2>? FingerDown, FingerUp;
    /// <summary>Raised before the finger's <see cref="FingerUp"/>.</summary>
    public event Action<Vector2>? Tapped;
    /// <summary>Raised in each frame in which fingers are down, with their number.</summary>
    public event Action<int>? Held;

    /// <summary>Pixels per inch of the unit in which <see cref="ScaledDrag"/> is measured.</summary>
    public float ReferenceDpi { get; set; } = ScreenDpi;

    /// <summary>Movement of the fingers' centre in this frame, in pixels at <see cref="ReferenceDpi"/>.</summary>
    public Vector2 ScaledDrag { get; private set; }

    /// <summary>Distance between the fingers before this frame, divided by their distance now: below 1 while they spread.</summary>
    public float PinchRatio { get; private set; } = 1;

    float Scale => ReferenceDpi / ScreenDpi;

    /// <summary>Runs before the components that use the gestures.</summary>
    public int FrameOrder => -10;

    public void EachFrame()
    {
        for (var i = 0; i < Input.Touches.Count; i++)
            Follow(Input.Touches[i]);
        if (_fingers.Count == 0)
            return;
        Measure();
        Held?.Invoke(_fingers.Count);
    }

    protected override void OnDisabled() => _fingers.Clear();

    void Follow(Touch touch)
    {
        var at = _fingers.Count - 1;
        while (at >= 0 && !IsSameFinger(_fingers[at].Id, touch.Id))
            at--;
        if (at < 0)
        {
            if (touch.Phase != TouchPhase.Began)
                return;
            _fingers.Add(new Finger(touch.Id, touch.Position, touch.Position, touch.Position, Age: 0, HasStrayed: false));
            FingerDown?.Invoke(touch.Position);
            return;
        }
        var finger = _fingers[at];
        // Ignores further mouse buttons while the first one is down, because the mouse counts as one finger.
        if (finger.Id != touch.Id)
            return;
        var hasStrayed = finger.HasStrayed || Vector2.Distance(finger.Start, touch.Position) * Scale > WidestTap;
        if (touch.Phase != TouchPhase.Ended)
        {
            _fingers[at] = new Finger(finger.Id, finger.Start, Before: finger.Now, Now: touch.Position, finger.Age + Clock.RealDelta, hasStrayed);
            return;
        }
        _fingers.RemoveAt(at);
        if (!hasStrayed && finger.Age <= LongestTap)
            Tapped?.Invoke(touch.Position);
        FingerUp?.Invoke(touch.Position);
    }

    void Measure()
    {
        Vector2 before = default, now = default;
        foreach (var finger in _fingers)
        {
            before += finger.Before / _fingers.Count;
            now += finger.Now / _fingers.Count;
        }
        float spreadBefore = 0, spreadNow = 0;
        foreach (var finger in _fingers)
        {
            spreadBefore += Vector2.Distance(finger.Before, before);
            spreadNow += Vector2.Distance(finger.Now, now);
        }
        ScaledDrag = (now - before) * Scale;
        PinchRatio = spreadBefore > 0 && spreadNow > 0 ? spreadBefore / spreadNow : 1;
    }

    static bool IsSameFinger(int id, int other) => id == other || (IsMouse(id) && IsMouse(other));

    static bool IsMouse(int id) => id < 0;
}
