/*
 * Tweens a target to a larger scale on a click and shrinks the other enabled objects with the same
 * Group number, found through a shared static list. Components enter that list in OnEnabled and
 * leave it in OnDisabled. The normal scale is stored once, before the first tween, and both sizes
 * derive from it.
 */
using System.Numerics;
using Engine;

namespace VYRClient;

/// <summary>Enlarges a clicked object until another one in its group is clicked.</summary>
public class ClickEffectScale : Component, ITouchable
{
    static readonly List<ClickEffectScale> list = [];

    public int Group;
    public Vector3 pressedSize = new(1.1f);
    public float duration = 0.2f;
    public Transform? tweenTarget;

    bool isActivated, mStarted;
    Vector3 mScale;

    public void OnClick()
    {
        StoreNormalScale();
        // Resets the other objects of the group. A disabled component belongs to no group.
        if (isActivated)
        {
            foreach (var other in list)
            {
                if (!ReferenceEquals(other, this) && other.Group == Group)
                    other.Return();
            }
        }
        ScaleTo(mScale * pressedSize);
    }

    public void Return()
    {
        StoreNormalScale();
        ScaleTo(mScale);
    }

    protected override void OnStart() => StoreNormalScale();

    protected override void OnEnabled()
    {
        isActivated = true;
        list.Add(this);
    }

    protected override void OnDisabled()
    {
        isActivated = false;
        list.Remove(this);
        // Before the scale is stored, mScale is zero and would collapse the target.
        if (!mStarted || tweenTarget == null)
            return;
        var tween = tweenTarget.GetComponent<TweenScale>();
        if (tween == null)
            return;
        // Restores the size at once, since a tween stopped halfway would leave it in between.
        tweenTarget.LocalScale = mScale;
        tween.Enabled = false;
    }

    void StoreNormalScale()
    {
        // Reading the scale again while enlarged would turn 1.1 into 1.21 at the next click.
        if (mStarted)
            return;
        mStarted = true;
        if (tweenTarget == null)
            tweenTarget = Transform;
        mScale = tweenTarget.LocalScale;
    }

    void ScaleTo(Vector3 scale)
    {
        if (tweenTarget != null)
            TweenScale.Begin(tweenTarget.Object, duration, scale).Curve = TweenCurve.EaseInOut;
    }
}
