using Engine;

namespace VYRClient;

/// <summary>Plays a cutscene, and streams the map around its camera. Call <see cref="Update"/> in each frame.</summary>
public class CutscenePlayer(Cutscene? cutscene = null, bool isFadeIn = false, float fadeInTime = 0, Action? onEnd = null)
{
    protected Cutscene? _cutscene = cutscene;
    bool _isFadeIn = isFadeIn;
    float _fadeInTime = fadeInTime, _fadeStartTime;
    Action? _onEnd = onEnd;
    bool _isPlay;

    /// <summary>Whether the map was still loading at the last check.</summary>
    bool _isStreaming;

    /// <summary>Whether the map is loaded around the cutscene's camera, not around the player.</summary>
    bool _isSettedCameraForStreaming;

    /// <summary>Whether the screen stays black until the map is loaded. Set by <see cref="InitStartingFadeIn"/>.</summary>
    bool _isWaitStartFadeIn;

    /// <summary>Whether the fade from black has begun (<see cref="StartFadeIn"/>), and whether it has ended (<see cref="EndFadeIn"/>).</summary>
    bool _isStartedFade, _isEndedFadeIn;

    /// <summary>Whether the end callback waits until the fade back to the game begins.</summary>
    bool _isReserveEndWhenStartFadeIn;

    CameraFader? _fader;

    public bool isPlay => _isPlay;

    public void SetCutscene(Cutscene? cutscene) => _cutscene = cutscene;
    public void SetFadeIn(bool isFadeIn, float fadeInTime)
    {
        _isFadeIn = isFadeIn;
        _fadeInTime = fadeInTime;
    }
    public void SetCallbackOnEnd(Action? onEnd) => _onEnd = onEnd;

    /// <param name="endTime">stop time in seconds from the beginning of the cutscene; below 0 plays it to the end</param>
    public void Start(float startTime, float endTime, Cutscene.WrapMode wrapMode)
    {
        if (_cutscene == null)
            return;
        ResetProcess();
        ClearEvent();
        if (_isFadeIn)
            InitStartingFadeIn();
        Cutscene.Started += OnCutsceneStarted;
        _isPlay = true;
        _cutscene.Play(startTime, endTime < 0 ? _cutscene.length : endTime, wrapMode, OnCutsceneStop);
    }

    public void Update()
    {
        if (_isWaitStartFadeIn)
            UpdateIsStreaming(); // IsPossibleFadeIn needs the result
        if (_isWaitStartFadeIn && IsPossibleFadeIn())
            StartFadeIn();
        else if (_isStartedFade && !_isEndedFadeIn && GetFadedTime() >= _fadeInTime)
            EndFadeIn();
        // Runs the end callback while the screen is still black.
        if (_isReserveEndWhenStartFadeIn && _isStartedFade)
            OnEnd(); // clears the flag, so it runs only once
    }

    public void SkipCutscene()
    {
        if (_cutscene != null)
            _cutscene.Skip();
    }

    /// <summary>Stops the cutscene, runs a pending end callback, and clears the cutscene and all settings.</summary>
    public void Stop()
    {
        Abort();
        CallBack();
        Reset();
    }

    /// <summary>Stops the cutscene without running the end callback, and clears all settings, such as the fade.</summary>
    public void Reset()
    {
        Abort();
        OnReset();
        _cutscene = null;
        _isFadeIn = false;
        _fadeInTime = 0;
        _onEnd = null;
    }

    protected virtual void OnReset() { }

    /// <summary>Stops the cutscene. Also clears a black screen, because Update no longer fades in.</summary>
    void Abort()
    {
        ClearEvent();
        _isPlay = false;
        if (_cutscene != null)
            _cutscene.Stop();
        RevertCameraForStreaming();
        if (_isWaitStartFadeIn && _fader != null)
            _fader.ClearFadeOut();
        ResetProcess();
    }

    void ResetProcess()
    {
        _isStreaming = false;
        _isStartedFade = false;
        _isEndedFadeIn = false;
        _isWaitStartFadeIn = false;
        _isReserveEndWhenStartFadeIn = false;
        _isSettedCameraForStreaming = false;
        _isPlay = false;
        _fadeStartTime = 0;
    }

    void ClearEvent() => Cutscene.Started -= OnCutsceneStarted;

    float GetFadedTime() => _isStartedFade ? Clock.Time - _fadeStartTime : 0;
    bool IsPossibleFadeIn() => !_isStartedFade && !_isStreaming;
    void EndFadeIn() => _isEndedFadeIn = true;
    void UpdateIsStreaming() => _isStreaming = StreamingManager.IsInstall && StreamingManager.IsStreaming;

    void OnCutsceneStarted(Cutscene cutscene)
    {
        if (cutscene != _cutscene)
            return;
        DirectorCamera.Current.Transform.Position = cutscene.FirstShotPos();
        SetCameraForStreaming();
        UpdateIsStreaming();
        if (_isWaitStartFadeIn && _isStreaming)
            cutscene.Pause();
    }

    void SetCameraForStreaming()
    {
        StreamingManager.SetStreamTarget(DirectorCamera.Current.Transform);
        _isSettedCameraForStreaming = true;
    }

    void RevertCameraForStreaming()
    {
        if (_isSettedCameraForStreaming && StreamingManager.IsInstall && ZonePlayer.OwnCharacter is { } own)
            StreamingManager.SetStreamTarget(own.Transform);
        _isSettedCameraForStreaming = false;
    }

    /// <summary>Turns the screen black at once. <see cref="Update"/> fades in when the map is loaded.</summary>
    void InitStartingFadeIn()
    {
        _isEndedFadeIn = false;
        _isWaitStartFadeIn = true;
        _isStreaming = true; // until the first check
        _isStartedFade = false;
        _fader = CameraFader.current;
        _fader.SetFadeOut();
    }

    void StartFadeIn()
    {
        _isStartedFade = true;
        _fadeStartTime = Clock.Time;
        _isWaitStartFadeIn = false;
        CameraFader.current.FadeIn(_fadeInTime, waitTick: 0, isShowProgressText: false, isShowProgressSprite: false);
        if (_cutscene != null)
            _cutscene.Resume();
    }

    void OnCutsceneStop()
    {
        if (_isPlay)
            End();
    }

    /// <summary>Runs the end callback. With a fade, waits until the fade back to the game begins.</summary>
    void End()
    {
        _isPlay = false;
        // Stops at once, without a fade, if the cutscene is destroyed or disabled.
        if (_cutscene == null || !_cutscene.IsActiveAndEnabled)
        {
            // Outside a zone, clear this flag, so that Stop does not change the streaming target.
            if (!ZoneManager.IsInstall)
                _isSettedCameraForStreaming = false;
            Stop();
            return;
        }
        RevertCameraForStreaming();
        if (!_isFadeIn)
        {
            OnEnd();
            return;
        }
        _isReserveEndWhenStartFadeIn = true; // Update then calls OnEnd
        InitStartingFadeIn();
    }

    void OnEnd()
    {
        _isReserveEndWhenStartFadeIn = false;
        ClearEvent();
        CallBack();
    }

    /// <summary>Runs the end callback once, even if the callback calls Stop.</summary>
    void CallBack()
    {
        var onEnd = _onEnd;
        _onEnd = null;
        onEnd?.Invoke();
    }
}
