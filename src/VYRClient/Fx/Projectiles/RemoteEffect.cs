using VYRShareLib;

namespace VYRClient;

/// <summary>The visible part of a projectile: several effects that move with a <see cref="RemoteController"/>.</summary>
public class RemoteEffect : LinkEffect
{
    RemoteController? mRemoteController;

    public EffectRemoteData? mRemoteData { get; private set; }

    public override eEffectType eType => eEffectType.Remote;

    public RemoteController? GetRemoteControler() => mRemoteController;

    public override void InitEffect()
    {
        base.InitEffect();
        InitRemote();
    }

    /// <summary>Returns the projectile to its pool, and clears the fields for the next use of the effect.</summary>
    void InitRemote()
    {
        if (mRemoteController != null)
            ResourceManager.PushType(mRemoteController);
        mRemoteController = null;
        mRemoteData = null;
    }

    protected override void SetData()
    {
        base.SetData();
        mRemoteData = mEffectData as EffectRemoteData;
        if (mRemoteData is null || IsDelete)
        {
            Stop();
            return;
        }
        mRemoteController = ResourceManager.PopType<RemoteController>();
        mRemoteController.SetEffect(this);
        // Makes the effects follow the controller's object, which moves along the projectile's path.
        mTarget = mRemoteController.Object;
    }

    protected override void ProcessAddEffect()
    {
        foreach (var id in mData!.addEffect!)
        {
            var isProjectile = EffectManager.GetEffectData(id) is { type: eEffectType.Remote };
            if (!isProjectile)
            {
                mEffectKeys.Add(EffectManager.PlayEffect(id, mPos, mQua, mTarget, mEffectProperty, EffectManager.NullEffectKey));
                continue;
            }
            var nested = EffectManager.GetRemoteEffect(id, mPos, mQua);
            if (nested == null)
                continue;
            nested.SetData(mRemoteController);
            nested.Play();
        }
        SetTimer(Math.Max(mData.lifeTime, 0), StopCall);
    }

    protected override void ProcessLinkEffect(Action<EffectObject> action)
    {
        foreach (var key in mEffectKeys)
        {
            // Skips deleted effects, and effects with forcePlay, which play to their end.
            if (GetEffect(key) is { IsDelete: false, Data.forcePlay: false } child)
                action(child);
        }
        mEffectKeys.Clear();
    }

    /// <summary>Ends the flight, and plays the impact effects unless the projectile is already being deleted.</summary>
    protected override void OnStop()
    {
        ProcessRemoveEffect();
        if (!IsBeingDeleted)
            PlayFollowUps();
        Delete();
    }
}
