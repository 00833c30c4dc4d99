using System.Collections;
using Engine;
using VYRShareLib;

namespace VYRClient;

/// <summary>Plays a scene's ambience: up to eight clips that repeat.</summary>
public class SoundEnvController : SingletonComponent<SoundEnvController>
{
    public const int audioCount = 8;

    public AudioClip?[] audioClips = [];

    /// <summary>For each clip, how often it plays per minute; 0 repeats it without a pause.</summary>
    public float[] audioPPM = [];

    readonly AudioSource[] audioSources = new AudioSource[audioCount];
    readonly Coroutine?[] audioPlayList = new Coroutine?[audioCount];
    /// <summary>Whether the scene has any clips. If not, <see cref="UpdateVolume"/> does nothing.</summary>
    bool isInit;

    [PublicAPI]
    public static void SetVolume(int index, float volume)
    {
        if (IsInstall)
            Instance.UpdateVolume(index, volume);
    }

    public void UpdateVolume(int index, float volume)
    {
        if (!isInit)
            return;
        var source = audioSources[index];
        var wasSilent = source.Volume <= 0;
        source.Volume = Math.Max(volume, 0);
        if (volume <= 0)
        {
            StopCoroutine(audioPlayList[index]);
            source.Stop();
        }
        else if (wasSilent)
        {
            audioPlayList[index] = StartCoroutine(PlayEvn(index));
        }
    }

    [PublicAPI] public float GetVolume(int index) => audioSources[index].Volume;
    [PublicAPI] public bool IsMute(int index) => audioSources[index].Mute;
    [PublicAPI] public bool IsModify(int index, float volume, float ppm, bool mute) => volume != GetVolume(index) || mute != IsMute(index) || ppm != audioPPM[index];
    [PublicAPI] public void Mute(int index, bool enable) => audioSources[index].Mute = enable;
    [PublicAPI] public void Mute(bool enable) => Array.ForEach(audioSources, source => source.Mute = enable);

    protected override void OnWake()
    {
        Install();
        Init();
    }

    protected override void Dispose(bool disposing) { }

    void Init()
    {
        ResizeAudioArray();
        for (var i = 0; i < audioCount; i++)
        {
            var source = Object.AddComponent<AudioSource>();
            audioSources[i] = source;
            source.Group = EffectManager.GetMixerGroup(eSoundMixerType.Environment);
            source.Clip = audioClips[i];
            source.Volume = 0;
            var playsPerMinute = audioPPM[i];
            // Repeats the clip without a pause if playsPerMinute is 0.
            source.Loop = playsPerMinute == 0;
            isInit |= source.Clip != null;
        }
    }

    void ResizeAudioArray()
    {
        Array.Resize(ref audioClips, Math.Max(audioClips.Length, audioCount));
        Array.Resize(ref audioPPM, Math.Max(audioPPM.Length, audioCount));
    }

    IEnumerator PlayEvn(int index)
    {
        var source = audioSources[index];
        source.Play();
        // Repeats the clip with pauses until the source is silent. UpdateVolume starts this coroutine again when the source becomes audible.
        while (!source.Loop && source.Volume > 0 && source.Clip != null)
        {
            var playsPerMinute = audioPPM[index];
            yield return Waiters.Seconds(60 / playsPerMinute);
            source.Play();
        }
    }
}
