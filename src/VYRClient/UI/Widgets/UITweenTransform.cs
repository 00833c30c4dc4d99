using Engine;

namespace VYRClient;

/// <summary>Moves its object from one transform to another with a tween.</summary>
public class UITweenTransform : Component
{
    TweenTransform? tween;

    /// <param name="selfRecycleTime">is not used</param>
    public void Set(Transform from, Transform to, float selfRecycleTime = 0)
    {
        if (tween == null)
            return;
        tween.From = from;
        tween.To = to;
        tween.ResetToBeginning();
        tween.PlayForward();
    }

    protected override void OnWake() => tween = GetComponent<TweenTransform>();
}
