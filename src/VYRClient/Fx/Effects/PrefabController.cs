using System.Numerics;
using Engine;
using VYRShareLib;

namespace VYRClient;

/// <summary>Holds the object that an effect shows, and plays its particles.</summary>
public class PrefabController : Component
{
    const float MaxFade = 10;

    readonly Action<uint, SceneObject?> _loaded;
    EffectPrefabData? mData;
    SceneObject? mPrefabObj;
    ParticleSystem? particleObj;
    Action<SceneObject?>? mPlayAction;
    float playTime, loadTime;
    /// <summary>Whether <see cref="Play"/> was called, perhaps before the object has loaded.</summary>
    bool _isPlayRequested;
    uint asyncKey;

    public float speed = 1;

    public PrefabController() => _loaded = LoadData;

    public ParticleSystem? GetParticleSystem => particleObj;
    public int GetEffectId => mData?.id ?? 0;
    public bool IsPlay => particleObj != null && particleObj.IsPlaying;

    protected override void OnWake() => InitPrefabController();

    public void InitPrefabController()
    {
        if (mPrefabObj != null)
            ResourceManager.PushGameobject(mPrefabObj);
        mPrefabObj = null;
        particleObj = null;
        mData = null;
        mPlayAction = null;
        asyncKey = 0;
        playTime = loadTime = 0;
        _isPlayRequested = false;
        speed = 1;
    }

    public void Pop()
    {
        Object.SetActive(true);
        Transform.SetLocal(Vector3.Zero, Quaternion.Identity, Vector3.One);
    }

    public void Push()
    {
        InitPrefabController();
        EffectManager.AddChild(Object);
        Object.SetActive(false);
    }

    public void SetData(EffectPrefabData data, bool asyncLoad)
    {
        mData = data;
        asyncKey = 0;
        if (asyncLoad)
            // LoadData may run within this call, after asyncKey is set.
            ResourceManager.TryGetGameObject(data.dataPath, out asyncKey, _loaded);
        else
            LoadData(ResourceManager.GetGameObject(data.dataPath!));
    }

    /// <summary>Takes the loaded object. An object from an older request returns to its pool.</summary>
    public void LoadData(uint key, SceneObject? instance)
    {
        var isDestroyed = this == null;
        if (isDestroyed || key != asyncKey)
        {
            ResourceManager.PushGameobject(instance);
            return;
        }
        asyncKey = 0;
        LoadData(instance);
    }

    /// <summary>Takes over the loaded object, and plays its particles if <see cref="Play"/> was called meanwhile.</summary>
    public void LoadData(SceneObject? instance)
    {
        if (instance == null || mData is null || !Object.ActiveInHierarchy)
        {
            // Passes null to the callback, because no particles will play.
            RunPlayAction();
            ResourceManager.PushGameobject(instance);
            return;
        }
        loadTime = Clock.Time;
        mPrefabObj = instance;
        instance.Transform.SetParent(Transform, keepWorld: false);
        instance.Transform.SetLocal(Vector3.Zero, Quaternion.Identity, Vector3.One);
        instance.SetActive(true);
        particleObj = instance.GetOrAddComponent<ParticleSystem>();
        particleObj.End = ParticleEnd.Deactivate;
        if (_isPlayRequested)
            PlayParticle(secondsLate: loadTime - playTime);
        else
        {
            particleObj.Simulate(0);
            particleObj.Object.SetActive(false);
        }
        if (instance.GetComponent<TrailRenderer>() is { } trail)
            trail.Clear();
    }

    public void Play()
    {
        playTime = Clock.Time;
        _isPlayRequested = true;
        if (particleObj == null)
            return;
        particleObj.Object.SetActive(true);
        PlayParticle(secondsLate: 0);
    }

    /// <summary>Sets the callback that receives the loaded object, or null if loading fails.</summary>
    public void SetPlayAction(Action<SceneObject?>? callback)
    {
        mPlayAction = callback;
        if (particleObj != null)
            RunPlayAction();
    }

    /// <summary>Stops the emission and lets the particles fade out.</summary>
    /// <returns>duration of the fade-out in seconds, at most <see cref="MaxFade"/></returns>
    public float StopParticle()
    {
        if (particleObj == null)
            return 0;
        particleObj.StopEmitting();
        var longestLifetime = particleObj.StartLifetimeMultiplier * particleObj.StartLifetime.Y;
        return Math.Min(longestLifetime, MaxFade);
    }

    public void Stop()
    {
        if (particleObj != null)
            particleObj.StopAndClear();
    }

    public void PauseParticle()
    {
        if (particleObj != null)
            particleObj.Pause();
    }

    public void ResumeParticle()
    {
        if (particleObj != null)
            particleObj.Play();
    }

    void PlayParticle(float secondsLate)
    {
        if (GetInChildren<ClipPlayer>() is { } clips)
            clips.Speed = speed;
        particleObj!.SetSpeedDeep(speed);
        particleObj.Simulate(secondsLate);
        particleObj.Play();
        RunPlayAction();
    }

    void RunPlayAction()
    {
        var callback = mPlayAction;
        mPlayAction = null;
        callback?.Invoke(particleObj != null ? particleObj.Object : null);
    }
}
