using Engine;
using VYRShareLib;

namespace VYRClient;

/// <summary>Plays background music. Playlists with a higher priority come first.</summary>
public partial class BGMManager : SingletonComponentDontDestroy<BGMManager>, IEachFrame
{
    const float SecondsBetweenChecks = 5;

    readonly BGMTrack[] _tracks = [.. Enumerable.Range(0, (int)BGMPriority.MAX).Select(_ => new BGMTrack())];
    BGMPriority currentPlayPriority;
    uint currentPlayEffectKey;
    float _checkdt;

    /// <summary>Always false: <see cref="PauseBGM"/> sets <see cref="BGMStop"/> instead.</summary>
    public bool BGMPause { get; private set; }
    public bool BGMStop { get; private set; }

    /// <summary>Whether music plays. False while it fades out.</summary>
    public bool IsPlaying => GetCurrentPlayingBGM() is { IsDelete: false, isPlaying: true };

    /// <summary>Starts the next piece when the current one is over.</summary>
    public void EachFrame()
    {
        var isWaiting = WaitTick(SecondsBetweenChecks);
        if (isWaiting || BGMPause || BGMStop || IsPlaying)
            return;
        var priority = GetNextPlayPriority();
        if (priority == BGMPriority.None)
            return;
        currentPlayEffectKey = 0;
        PlayTrack(priority);
    }

    /// <summary>Plays a piece of music, unless it already plays or other music has a higher priority.</summary>
    /// <param name="playForce">true to play the music regardless of its priority, and again if it already plays</param>
    public void PlayBGM(int bgmId, BGMPriority priority, bool playForce)
    {
        if (playForce || CanPlay(bgmId, priority))
            Play(bgmId, priority);
    }

    /// <summary>Plays a piece of music if its priority allows, and sets the playlist of that priority.</summary>
    public void PlayBGM(int mainId, IReadOnlyList<int>? trackList, BGMPriority priority, bool playForce, BGMPlayOrder playOrder)
    {
        PlayBGM(mainId, priority, playForce);
        ReserveTrack(trackList, priority, playNextBGM: false, playOrder);
    }

    public void PlayBGM() => PlayTrack(GetNextPlayPriority());
    [PublicAPI] public void PlayNextBGM() => PlayBGM();
    [PublicAPI] public void ResumeBGM() => PlayBGM();

    /// <summary>Sets the playlist of a priority. A new playlist may start to play.</summary>
    /// <param name="playNextBGM">true to interrupt music of the same or a lower priority, false to start only if no music plays</param>
    public void ReserveTrack(IReadOnlyList<int>? list, BGMPriority priority, bool playNextBGM, BGMPlayOrder playOrder)
    {
        var isNew = _tracks[(int)priority].SetTrack(list, playOrder);
        if (!isNew)
            return;
        // Plays the playlist with the highest priority, which is not necessarily the new one.
        if (playNextBGM && priority >= currentPlayPriority)
            PlayTrack(GetNextPlayPriority());
        else if (!playNextBGM && !IsPlaying)
            PlayTrack(priority);
    }

    public void ClearTrack(BGMPriority priority, bool playNextBGM)
    {
        _tracks[(int)priority].SetTrack(list: null);
        if (playNextBGM && priority == currentPlayPriority)
            PlayTrack(GetNextPlayPriority());
    }

    /// <summary>Empties the playlists of all priorities. The current piece plays to its end, unless <paramref name="stopBGM"/> is set.</summary>
    public void ClearTracksAll(bool stopBGM)
    {
        foreach (var track in _tracks)
            track.SetTrack(list: null);
        if (stopBGM)
            StopBGM();
    }

    public void StopBGM()
    {
        if (GetCurrentPlayingBGM() is { IsDelete: false } music)
            music.DeleteFade();
        BGMStop = true;
        currentPlayPriority = BGMPriority.None;
        currentPlayEffectKey = 0;
    }

    [PublicAPI] public void PauseBGM() => StopBGM();

    bool CanPlay(int bgmId, BGMPriority priority) =>
        priority >= currentPlayPriority && priority >= GetNextPlayPriority() && GetCurrentPlayingBGM()?.Data?.id != bgmId;

    /// <summary>Returns the highest priority that has music.</summary>
    BGMPriority GetNextPlayPriority()
    {
        for (var priority = BGMPriority.Event; priority > BGMPriority.None; priority--)
        {
            if (_tracks[(int)priority].NumberOfBGMs > 0)
                return priority;
        }
        return BGMPriority.None;
    }

    void PlayTrack(BGMPriority priority)
    {
        if (priority == GetNextPlayPriority())
            Play(_tracks[(int)priority].FindNextBGM(), priority);
    }

    void Play(int bgmId, BGMPriority priority)
    {
        var key = EffectManager.PlayEffect(bgmId);
        if (EffectObject.GetEffect(key) is not SoundEffect music)
            return;
        if (music.Data is not EffectSoundData { mixerType: eSoundMixerType.BGM })
        {
            EffectManager.StopEffect(key);
            return;
        }
        currentPlayEffectKey = key;
        BGMPause = BGMStop = false;
        currentPlayPriority = priority;
    }

    SoundEffect? GetCurrentPlayingBGM() => EffectObject.GetEffect(currentPlayEffectKey) as SoundEffect;

    /// <summary>Returns false once every <paramref name="waitingTime"/> seconds.</summary>
    bool WaitTick(float waitingTime)
    {
        _checkdt += Clock.Delta;
        if (_checkdt < waitingTime)
            return true;
        _checkdt = 0;
        return false;
    }

    protected override void OnDestroyed()
    {
        base.OnDestroyed();
        SoundEffect.ClearCurrentBGM();
    }
}
