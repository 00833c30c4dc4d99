using System.Numerics;
using VYRShareLib;

namespace VYRClient;

/// <summary>Starts several effects and controls them as one.</summary>
public class LinkEffect : EffectObject
{
    readonly EffectTimerCallBack _processAddEffect;
    protected readonly List<uint> mEffectKeys = [];
    protected EffectLinkData? mData;

    public LinkEffect() => _processAddEffect = ProcessAddEffect;

    /// <summary>Keys of the started effects, in the order of <see cref="EffectLinkData.addEffect"/>; 0 for ended effects.</summary>
    public IReadOnlyList<uint> effectKeys => mEffectKeys;

    public override eEffectType eType => eEffectType.Link;

    public override void InitEffect()
    {
        base.InitEffect();
        mData = null;
        mEffectKeys.Clear();
    }

    protected override void SetData()
    {
        mData = mEffectData as EffectLinkData;
        if (mData?.addEffect is not { Count: > 0 })
            Stop();
    }

    protected override void OnPlay() => AfterStartDelay(_processAddEffect, delayDivisor: AttackSpeedOf(FindModel()));

    protected virtual void ProcessAddEffect()
    {
        foreach (var id in mData!.addEffect!)
        {
            var key = EffectManager.PlayEffect(id, mPos, mQua, mTarget, mEffectProperty, mKey);
            // Adds 0 for an effect that does not play, because the indexes must match those in addEffect.
            mEffectKeys.Add(IsEffectPlay(key) ? key : 0);
        }
        SetTimer(Math.Max(mData.lifeTime, 0), StopCall);
    }

    protected override void OnStop()
    {
        ClearTimer();
        ProcessStopEffect();
        PlayFollowUps();
        // Restarts a looping effect only if it has a lifetime. Otherwise, it could restart forever within one frame.
        if (mData is { loop: true, lifeTime: > 0, addEffect.Count: > 0 } && !IsBeingDeleted)
            RePlay();
        else
            Delete();
    }

    /// <summary>Plays the follow-up effects at the target's current position. A looping effect plays them after each loop.</summary>
    protected void PlayFollowUps()
    {
        // Treats linkEffects as empty if its first entry has the type None.
        if (mData?.linkEffects is not { Count: > 0 } links || links[0].linkEffectType == eLinkEffectType.None)
            return;
        foreach (var link in links)
        {
            if (link.linkEffectType == eLinkEffectType.Play && mTarget != null)
                EffectManager.PlayEffect(link.linkEffectID, mTarget.Transform.Position);
        }
    }

    public override void RePlay()
    {
        base.RePlay();
        Play();
    }

    protected override void OnDelete() => ProcessRemoveEffect();

    public override void Pause() => ForEach(static child => child.Pause());
    public override void Resume() => ForEach(static child => child.Resume());

    public void SetScale(Vector3 scale) => ForEach(child =>
    {
        var shown = (child as PrefabEffect)?.controller;
        if (shown != null)
            shown.Transform.LocalScale = scale;
    });

    /// <summary>Sets the key of an ended effect to 0 in <see cref="effectKeys"/>.</summary>
    public void SetDeletedEffectKey(uint key)
    {
        var index = mEffectKeys.IndexOf(key);
        if (index >= 0)
            mEffectKeys[index] = 0;
    }

    protected virtual void ProcessStopEffect() => ProcessLinkEffect(static child => child.Stop());

    protected virtual void ProcessRemoveEffect() => ProcessLinkEffect(static child =>
    {
        child.SetParentKey(0);
        // Stops effects with forcePlay instead of deleting them, so that they can fade out.
        if (child.Data is { forcePlay: true })
            child.Stop();
        else
            child.Delete();
    });

    /// <summary>Runs an action on the started effects that still play, then clears the list of their keys.</summary>
    protected virtual void ProcessLinkEffect(Action<EffectObject> action)
    {
        ForEach(action);
        mEffectKeys.Clear();
    }

    void ForEach(Action<EffectObject> action)
    {
        // A foreach loop would fail, because an effect that ends changes mEffectKeys.
        for (var i = 0; i < mEffectKeys.Count; i++)
        {
            if (GetEffect(mEffectKeys[i]) is { IsDelete: false } child)
                action(child);
        }
    }
}
