using System.Collections;
using Engine;
using VYRShareLib;

namespace VYRClient;

/// <summary>Loads a sound, and plays it with the settings in its <see cref="EffectSoundData"/>.</summary>
public class SoundController : Component
{
    readonly Action<uint, EngineObject?> _loaded;
    AudioSource? mSoundSource;
    EffectSoundData? mData;
    AudioClip? mClip;
    float mPlayTime, mClipLoadTime, fadeInTime;
    /// <summary>Whether <see cref="Play"/> was called, perhaps before the clip has loaded.</summary>
    bool _isPlayRequested;
    uint asyncKey;
    Coroutine? coFadeIn;

    public SoundController() => _loaded = CbLoadClip;

    protected override void OnWake() => Init();

    public void Init()
    {
        if (mSoundSource == null)
        {
            mSoundSource = Object.AddComponent<AudioSource>();
            mSoundSource.Loop = true;
        }
        mData = null;
        mClip = null;
        mPlayTime = mClipLoadTime = fadeInTime = 0;
        _isPlayRequested = false;
        asyncKey = 0;
        StopCoroutine(coFadeIn);
        coFadeIn = null;
    }

    public void Pop() => Object.SetActive(true);

    /// <summary>Stops the sound, then resets and deactivates the controller.</summary>
    public void Push()
    {
        StopAllCoroutines();
        if (mSoundSource != null)
        {
            mSoundSource.Stop();
            mSoundSource.Clip = null;
        }
        Init();
        EffectManager.AddChild(Object);
        Object.SetActive(false);
    }

    /// <param name="speed">speed of the playback, which also changes the pitch</param>
    public void SetData(EffectSoundData? data, float speed)
    {
        var source = mSoundSource;
        if (data is null || source == null)
            return;
        mData = data;
        mClip = null;
        mPlayTime = mClipLoadTime = 0;
        _isPlayRequested = false;
        source.Pitch = speed;
        source.Loop = data.loopSound;
        source.Group = EffectManager.GetMixerGroup(data.mixerType);
        source.SpatialBlend = data.spatialBlend;
        source.Volume = data.volume;
        source.Priority = data.priority;
        source.Spread = data.spread;
        source.MinDistance = data.soundDistance![0];
        source.MaxDistance = data.soundDistance[1];
        // CbLoadClip may run within this call, after asyncKey is set.
        ResourceManager.TryGetAsset(data.dataPath, typeof(AudioClip), out asyncKey, _loaded);
    }

    /// <summary>Takes the loaded clip, and ignores one from an older request.</summary>
    public void CbLoadClip(uint key, EngineObject? asset)
    {
        if (key != asyncKey)
            return;
        asyncKey = 0;
        LoadClip(asset as AudioClip);
    }

    public void LoadClip(AudioClip? clip)
    {
        mClip = clip;
        mClipLoadTime = Clock.Time;
        // Skips the seconds since Play was called if delayedPlay is set.
        var skippedSeconds = mData is { delayedPlay: true } ? mClipLoadTime - mPlayTime : 0;
        if (_isPlayRequested)
            Begin(skippedSeconds);
    }

    public void Play(float fadeTime)
    {
        fadeInTime = fadeTime;
        mPlayTime = Clock.Time;
        _isPlayRequested = true;
        if (mClip != null)
            Begin(skippedSeconds: 0);
    }

    public void Stop(float fadeTime)
    {
        StopCoroutine(coFadeIn);
        coFadeIn = null;
        // Prevents a sound that is still loading from starting later.
        _isPlayRequested = false;
        if (fadeTime > 0)
            StartCoroutine(CoFadeOut(fadeTime));
        else if (mSoundSource != null)
            mSoundSource.Stop();
    }

    [PublicAPI]
    public void Pause()
    {
        if (mSoundSource != null)
            mSoundSource.Pause();
    }

    [PublicAPI] public float GetLenght() => mSoundSource != null && mSoundSource.Clip != null ? mSoundSource.Clip.Length : 0;
    /// <summary>Whether the clip is still loading, or is playing and does not repeat.</summary>
    public bool IsUnderWay => asyncKey != 0 || (mSoundSource != null && mSoundSource.IsPlaying && !mSoundSource.Loop);
    [PublicAPI] public int GetSoundEffectId() => mData?.id ?? 0;

    [PublicAPI]
    public static void sLoadClip(SoundController controller, int effectId, EngineObject? asset)
    {
        if (controller.GetSoundEffectId() == effectId)
            controller.LoadClip(asset as AudioClip);
    }

    /// <param name="skippedSeconds">seconds to skip in the clip or in its fade-in, because the clip has loaded late</param>
    void Begin(float skippedSeconds)
    {
        var source = mSoundSource!;
        source.Clip = mClip;
        if (fadeInTime > 0)
        {
            // Plays the clip from the beginning, and only shortens the fade.
            coFadeIn = StartCoroutine(CoFadeIn(Math.Max(fadeInTime - skippedSeconds, 0)));
            return;
        }
        source.PlayFrom(skippedSeconds);
    }

    IEnumerator CoFadeIn(float time)
    {
        var source = mSoundSource!;
        var volume = source.Volume;
        source.Volume = 0;
        source.Play();
        for (float passed = 0; passed < time; passed += Clock.Delta)
        {
            source.Volume = volume * passed / time;
            yield return null;
        }
        source.Volume = volume;
    }

    IEnumerator CoFadeOut(float time)
    {
        var source = mSoundSource!;
        var volume = source.Volume;
        for (var left = time; left > 0; left -= Clock.Delta)
        {
            source.Volume = volume * left / time;
            yield return null;
        }
        source.Volume = 0;
        source.Stop();
    }
}
