using System.Numerics;
using Engine;
using VYRShareLib;

namespace VYRClient;

/// <summary>An effect that plays. Each kind of row has a class, whose objects are used again.</summary>
public abstract partial class EffectObject
{
    public delegate void EffectTimerCallBack();
    public delegate void EffectUpdateCallBack(float elapsed);

    protected EffectData? mEffectData;
    protected EffectProperty mEffectProperty;
    protected SceneObject? mTarget;
    protected uint mKey;
    protected Vector3 mPos;
    protected Quaternion mQua = Quaternion.Identity;
    protected float mScale = 1;
    protected int mPlayCount;
    protected uint mParentKey;
    protected bool isPlaying;
    float mTime, mTimer;
    EffectTimerCallBack? mTimerCallBack;
    EffectUpdateCallBack? mUpdaterCallBack;

    /// <summary>The effect is over and waits to be used again.</summary>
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
        isPlaying = IsDelete = false;
        InitTimer();
    }

    public virtual void SetData(EffectData data, Vector3 position, Quaternion rotation, float scale, SceneObject? actor, EffectProperty property, uint parentKey)
    {
        (mEffectData, mPos, mQua, mScale, mTarget, mEffectProperty, mParentKey) = (data, position, rotation, scale, actor, property, parentKey);
        if (actor != null)
            EffectManager.AddGameObjectEffect(actor, mKey);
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
    protected abstract void OnDelete();
    protected abstract void OnReplay();

    public virtual void Pause() { }
    public virtual void Resume() { }
    public virtual void Pop() { }
    public virtual void Push() => InitEffect();

    public void Play()
    {
        isPlaying = true;
        OnPlay();
    }

    public void Stop()
    {
        isPlaying = false;
        OnStop();
    }

    public void Delete()
    {
        if (isPlaying)
            Stop();
        // Most kinds delete themselves when they stop.
        if (IsDelete)
            return;
        OnDelete();
        IsDelete = true;
        if (mTarget != null)
            EffectManager.RemoveGameObjectEffectID(mTarget, mKey);
        mTarget = null;
        InitTimer();
        if (mParentKey != 0)
            EffectManager.NotifyDeletedEffectKey(mParentKey, mKey);
        mParentKey = 0;
        RequestDeleteEffect(mKey);
    }

    public void SetKey(uint key) => mKey = key;
    public void SetParentKey(uint key) => mParentKey = key;

    /// <summary>Calls back after some seconds, with 0 at once. A timer that runs already goes on instead.</summary>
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
        (mTime, mTimer, mTimerCallBack, mUpdaterCallBack) = (0, time, callback, updater);
    }

    protected void InitTimer() => (mTime, mTimer, mTimerCallBack, mUpdaterCallBack) = (0, 0, null, null);

    void ProcessTimer(float deltaTime)
    {
        if (mTimerCallBack is not { } callback)
            return;
        var (updater, duration) = (mUpdaterCallBack, mTimer);
        mTime += deltaTime;
        if (mTime < duration)
        {
            updater?.Invoke(mTime);
            return;
        }
        InitTimer();
        updater?.Invoke(duration);
        callback();
    }
}
