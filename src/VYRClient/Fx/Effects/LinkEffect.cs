using System.Numerics;
using Engine;
using VYRShareLib;

namespace VYRClient;

/// <summary>Starts other effects together and keeps them as one.</summary>
public class LinkEffect : EffectObject
{
    EffectLinkData? mData;
    uint[]? mEffectKeys;

    /// <summary>The keys of what it started, in the row's order; 0 for what is over.</summary>
    public uint[]? effectKeys => mEffectKeys;

    public override eEffectType eType => eEffectType.Link;

    public override void InitEffect()
    {
        base.InitEffect();
        mData = null;
        mEffectKeys = null;
    }

    protected override void SetData()
    {
        mData = mEffectData as EffectLinkData;
        if (mData?.addEffect is { Count: > 0 } added)
            mEffectKeys = new uint[added.Count];
        else
            Stop();
    }

    protected override void OnPlay()
    {
        if (IsDelete)
            return;
        if (mData!.startDelay > 0)
            SetTimer(mData.startDelay, ProcessAddEffect);
        else
            ProcessAddEffect();
    }

    protected virtual void ProcessAddEffect()
    {
        // An effect that ends at once reports it while the others are still being started.
        for (int i = 0; i < mEffectKeys?.Length; i++)
        {
            uint key = EffectManager.PlayEffect(mData!.addEffect![i], mPos, mQua, mTarget, mEffectProperty, mKey);
            if (EffectManager.IsEffectPlay(key))
                mEffectKeys[i] = key;
        }
        if (mData!.lifeTime > 0)
            SetTimer(mData.lifeTime, Stop);
        else
            Stop();
    }

    protected override void OnStop()
    {
        ProcessStopEffect();
        if (mData?.linkEffects is [{ linkEffectType: not eLinkEffectType.None }, ..] links && mTarget != null)
        {
            foreach (var link in links)
            {
                if (link.linkEffectType == eLinkEffectType.Play)
                    EffectManager.PlayEffect(link.linkEffectID, mTarget.Transform.Position);
            }
        }
        // Without a time of its own it would start and stop for ever at once.
        if (mData is { loop: true, lifeTime: > 0, addEffect.Count: > 0 })
        {
            mEffectKeys = new uint[mData.addEffect.Count];
            RePlay();
        }
        else
            Delete();
    }

    public override void RePlay()
    {
        base.RePlay();
        Play();
    }

    protected override void OnReplay() { }

    protected override void OnDelete() => ProcessRemoveEffect();

    public override void Pause() => ForEach(static child => child.Pause());
    public override void Resume() => ForEach(static child => child.Resume());

    public void SetScale(Vector3 scale) => ForEach(child =>
    {
        if (child is PrefabEffect { controller: { } shown } && shown != null)
            shown.Transform.LocalScale = scale;
    });

    public void SetDeletedEffectKey(uint key)
    {
        if (mEffectKeys is { } keys && Array.IndexOf(keys, key) is >= 0 and var at)
            keys[at] = 0;
    }

    protected virtual void ProcessStopEffect() => ProcessLinkEffect(static child => child.Stop());

    protected virtual void ProcessRemoveEffect() => ProcessLinkEffect(static child =>
    {
        child.SetParentKey(0);
        if (child.Data is { forcePlay: true })
            child.Stop();
        else
            child.Delete();
    });

    /// <summary>Does this to all that still play, and lets go of them.</summary>
    protected virtual void ProcessLinkEffect(Action<EffectObject> action)
    {
        ForEach(action);
        mEffectKeys = null;
    }

    void ForEach(Action<EffectObject> action)
    {
        foreach (uint key in mEffectKeys ?? [])
        {
            if (GetEffect(key) is { IsDelete: false } child)
                action(child);
        }
    }
}
