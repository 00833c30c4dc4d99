using System.Numerics;
using Engine;

namespace VYRClient;

/// <summary>Plays a short scale and fade animation whenever its object is shown.</summary>
public sealed class UIOpenMotion : Component
{
    const float Seconds = 0.14f, StartScale = 0.96f, StartAlpha = 0.3f;

    protected override void OnEnabled()
    {
        var scale = TweenScale.Begin(Object, Seconds, Vector3.One);
        scale.From = new Vector3(StartScale);
        scale.Curve = TweenCurve.EaseOut;
        scale.IgnoresTimeScale = true;
        scale.ResetToBeginning();
        var fade = TweenAlpha.Begin(Object, Seconds, alpha: 1);
        fade.From = StartAlpha;
        fade.IgnoresTimeScale = true;
        fade.ResetToBeginning();
    }

    /// <summary>Restarts the fade-in, because <see cref="UIBase"/> may have made a new window opaque.</summary>
    protected override void OnStart() => GetComponent<TweenAlpha>()!.ResetToBeginning();
}
