using Engine;

namespace VYRClient;

/// <summary>Plays the tween on its object from one place to another.</summary>
public class UITweenTransform : Component
{
    TweenTransform? tween;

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
