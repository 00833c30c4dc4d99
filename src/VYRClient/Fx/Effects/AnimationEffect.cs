/*
 * Triggers an animation event on the target's AnimationControllers and starts the row's further
 * effects on each of their objects. SetData collects the controllers, OnPlay waits for the start
 * delay, and ProcessAnimation does the work and then stops the effect without waiting for the
 * animation to finish.
 */
using VYRShareLib;

namespace VYRClient;

/// <summary>Plays an animation of an object, together with other effects.</summary>
public class AnimationEffect : EffectObject
{
    readonly List<AnimationController> aniCons = [];
    readonly EffectTimerCallBack _processAnimation;
    EffectAnimationData? mData;

    public AnimationEffect() => _processAnimation = ProcessAnimation;

    public override eEffectType eType => eEffectType.Animation;

    protected override void SetData()
    {
        mData = mEffectData as EffectAnimationData;
        // For the type Children, collects the AnimationControllers of the target and of its children.
        if (mTarget != null && mData is { target: eAnimationTargetType.Children })
            mTarget.AllInChildren(aniCons);
        else if (mTarget != null && mData is not null)
            mTarget.GetComponents(aniCons);
        // Also reached with a missing target or a row of another type, since neither collects
        // anything.
        if (aniCons.Count == 0)
            Stop();
    }

    protected override void OnPlay() => AfterStartDelay(_processAnimation);
    protected override void OnStop() => Delete();
    /// <summary>
    /// Leftover controllers would pass the Count check in SetData if this instance were set up
    /// again without a target.
    /// </summary>
    protected override void OnDelete() => aniCons.Clear();

    void ProcessAnimation()
    {
        foreach (var animated in aniCons)
        {
            // A controller may have been destroyed during the start delay.
            if (animated == null)
                continue;
            animated.PlayEvent(mData!.animationName!);
            for (var i = 0; i < mData.playEffect?.Count; i++)
                EffectManager.PlayEffect(mData.playEffect[i], animated.Object);
        }
        Stop();
    }
}
