using System.Numerics;
using Engine;
using VYRShareLib;

namespace VYRClient;

/// <summary>Base class of all effects. Each effect type has its own subclass, whose objects are pooled.</summary>
public abstract partial class EffectObject
{
    public delegate void EffectTimerCallBack();
    public delegate void EffectUpdateCallBack(float elapsed);

    protected const float SlowestSpeed = 0.01f;

    protected EffectData? mEffectData;
    protected EffectProperty mEffectProperty;
    protected SceneObject? mTarget;
    protected uint mKey;
    protected Vector3 mPos;
    protected Quaternion mQua = Quaternion.Identity;
    protected float mScale = 1;
    protected int mPlayCount;
    protected uint mParentKey;
    /// <summary>Seconds since the timer has started, and seconds after which it ends.</summary>
    float mTime, mTimer;
    EffectTimerCallBack? mTimerCallBack;
    EffectUpdateCallBack? mUpdaterCallBack;

    /// <summary>Cached delegates, so that setting a timer allocates nothing.</summary>
    protected readonly EffectTimerCallBack StopCall, DeleteCall;

    protected EffectObject()
    {
        StopCall = Stop;
        DeleteCall = Delete;
    }

    public bool isPlaying { get; private set; }

    /// <summary>Whether the effect stops because it is deleted. A looping effect must not restart then.</summary>
    protected bool IsBeingDeleted { get; private set; }

    /// <summary>Whether the effect is over, and waits to return to its pool.</summary>
    public bool IsDelete { get; private set; }

    public uint Key => mKey;
    public EffectData? Data => mEffectData;
    public Vector3 Prop => mEffectProperty.v3Offset;
    public SceneObject? Target => mTarget;

    public virtual void InitEffect()
    {
        mEffectData = null;
        mEffectProperty = default;
        mTarget = null;
        mKey = mParentKey = 0;
        mPlayCount = 0;
        isPlaying = IsBeingDeleted = IsDelete = false;
        InitTimer();
    }

    public virtual void SetData(EffectData data, Vector3 position, Quaternion rotation, float scale, SceneObject? actor, EffectProperty property, uint parentKey)
    {
        mEffectData = data;
        mPos = position;
        mQua = rotation;
        mScale = scale;
        mTarget = actor;
        mEffectProperty = property;
        mParentKey = parentKey;
        if (actor != null)
            EffectManager.AddGameObjectEffect(actor, mKey);
        // Lets the derived class prepare the effect.
        SetData();
    }

    public virtual void Update(float deltaTime) => ProcessTimer(deltaTime);

    public virtual eEffectType eType => eEffectType.None;

    public virtual void RePlay()
    {
        mPlayCount++;
        OnReplay();
    }

    protected abstract void SetData();
    protected abstract void OnPlay();
    protected abstract void OnStop();
    protected virtual void OnDelete() { }
    protected virtual void OnReplay() { }

    public virtual void Pause() { }
    public virtual void Resume() { }
    public virtual void Pop() { }
    public virtual void Push() => InitEffect();

    public void Play()
    {
        if (IsDelete)
            return;
        isPlaying = true;
        OnPlay();
    }

    public void Stop()
    {
        isPlaying = false;
        if (!IsDelete)
            OnStop();
    }

    public void Delete()
    {
        IsBeingDeleted = true;
        if (isPlaying)
            Stop();
        // Returns if Stop has already deleted the effect.
        if (IsDelete)
            return;
        OnDelete();
        MarkDeleted();
    }

    void MarkDeleted()
    {
        IsDelete = true;
        // Removes the effect's key also for a destroyed target, which compares equal to null.
        if (!ReferenceEquals(mTarget, null))
            EffectManager.RemoveGameObjectEffectID(mTarget, mKey);
        mTarget = null;
        ClearTimer();
        if (mParentKey != 0)
            EffectManager.NotifyDeletedEffectKey(mParentKey, mKey);
        mParentKey = 0;
        RequestDeleteEffect(mKey);
    }

    public void SetKey(uint key) => mKey = key;
    public void SetParentKey(uint key) => mParentKey = key;

    /// <summary>Runs the callback after <paramref name="time"/> seconds. Does nothing if another callback is already waiting.</summary>
    protected void SetTimer(float time, EffectTimerCallBack? callback, EffectUpdateCallBack? updater = null)
    {
        if (mTimerCallBack != null)
            return;
        if (time == 0)
        {
            updater?.Invoke(0);
            callback?.Invoke();
            return;
        }
        mTime = 0;
        mTimer = time;
        mTimerCallBack = callback;
        mUpdaterCallBack = updater;
    }

    protected void AfterStartDelay(EffectTimerCallBack begin, float delayDivisor = 1)
    {
        var delay = Math.Max(mEffectData!.startDelay, 0) / Math.Max(delayDivisor, SlowestSpeed);
        SetTimer(delay, begin);
    }

    /// <summary>Returns the target's own model, or that of its character. Null if there is none.</summary>
    protected ModelController? FindModel()
    {
        if (mTarget == null)
            return null;
        var own = mTarget.GetComponent<ModelController>();
        if (own != null)
            return own;
        var character = mTarget.GetComponent<ZoneCharacterControl>();
        return character != null ? character.Model : null;
    }

    protected static float AttackSpeedOf(ModelBase? model) => model != null ? model.mAnimator.GetAttackAniSpeed() : 1;

    protected static T? LoadEffectData<T>(string? path) where T : Asset => ResourceManager.GetAsset<T>(path);

    protected void InitTimer() => ClearTimer();

    protected void ClearTimer()
    {
        mTime = 0;
        mTimer = 0;
        mTimerCallBack = null;
        mUpdaterCallBack = null;
    }

    void ProcessTimer(float deltaTime)
    {
        if (mTimerCallBack is not { } callback)
            return;
        var updater = mUpdaterCallBack;
        var duration = mTimer;
        mTime += deltaTime;
        if (mTime < duration)
        {
            updater?.Invoke(mTime);
            return;
        }
        ClearTimer();
        updater?.Invoke(duration);
        callback();
    }
}
