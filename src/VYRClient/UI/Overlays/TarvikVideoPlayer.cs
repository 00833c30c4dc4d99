using Engine;

namespace VYRClient;

/// <summary>Plays a video over the whole screen, and runs a callback at the end.</summary>
public class TarvikVideoPlayer
{
    public delegate void OnVideoDelegate();
    public delegate void OnVideoDelegatePlayer(MediaPlayer player);

    /// <summary>Draws the video and a skip button above everything, without a UI window.</summary>
    public sealed class TarvikDisplayIMGUI : Component, IGuiPass
    {
        internal MediaPlayer? Player;

        void IGuiPass.DrawGui()
        {
            if (Player == null)
                return;
            var area = new Rect(0, 0, Screen.Width, Screen.Height);
            Gui.Fill(area, Color.Black);
            if (Player.Frame is { } frame)
            {
                var scale = Math.Min(area.Width / frame.Width, area.Height / frame.Height);
                var size = new System.Numerics.Vector2(frame.Width, frame.Height) * scale;
                area = new Rect((area.Width - size.X) / 2, (area.Height - size.Y) / 2, size.X, size.Y);
                Gui.Picture(area, frame, Color.White);
            }
            if (!Gui.Button(new Rect(area.Right - 100, 50, 100, 30), "Skip"))
                return;
            Player.Stop();
            Player.CloseVideo();
        }
    }

    OnVideoDelegate? _onVideoStop, _onVideoError;
    OnVideoDelegatePlayer? _onVideoReadyToPlay;
    MediaPlayer? _mediaPlayer;
    bool _isGUIMode, _isEndPlay;

    /// <summary>Opens a video file; null if the program has no video decoder.</summary>
    public static Func<SceneObject, string, MediaPlayer>? Open { get; set; }

    public void Init(OnVideoDelegate? onVideoStop, OnVideoDelegate? onVideoError, bool isGUIMode) => Init(onVideoStop, onVideoError, onReadyToPlay: null, isGUIMode);

    public void Init(OnVideoDelegate? onVideoStop, OnVideoDelegate? onVideoError, OnVideoDelegatePlayer? onReadyToPlay, bool isGUIMode = false)
    {
        _onVideoStop = onVideoStop;
        _onVideoError = onVideoError;
        _onVideoReadyToPlay = onReadyToPlay;
        _isGUIMode = isGUIMode;
        _mediaPlayer = null;
        _isEndPlay = false;
    }

    /// <summary>Opens the video without playing it. Hides the other UI, unless <see cref="_isGUIMode"/> is true.</summary>
    public MediaPlayer? Prepre(MediaPlayer.FileLocation fileLocation, string videoPath)
    {
        _isEndPlay = false;
        if (Open is null)
        {
            _onVideoError?.Invoke();
            return null;
        }
        var screen = new SceneObject("TarvikMediaPlayer", UIManager.Instance.GetUIPanel(UIManager.eUIPanelType.Lock)!.Object.Scene);
        _mediaPlayer = Open(screen, MediaPlayer.FileOf(fileLocation, videoPath));
        _mediaPlayer.Volume = GameConfig.Device.fBGMVolume;
        _mediaPlayer.Events += OnVideoEvent;
        if (_isGUIMode)
        {
            screen.AddComponent<TarvikDisplayIMGUI>().Player = _mediaPlayer;
            return _mediaPlayer;
        }
        if (UIManager.Open<VideoPlayerUI>() is { } display)
            display.InitFrom(_mediaPlayer);
        HideOtherUIs(true);
        return _mediaPlayer;
    }

    public void Play(MediaPlayer.FileLocation fileLocation, string videoPath)
    {
        if (Prepre(fileLocation, videoPath) is { } player)
            player.Play();
    }

    /// <summary>Ends the video, like its skip button.</summary>
    public void Close()
    {
        if (_mediaPlayer != null)
            _mediaPlayer.CloseVideo();
    }

    void OnVideoEvent(MediaPlayer player, MediaPlayer.EventType type)
    {
        if (type == MediaPlayer.EventType.ReadyToPlay)
            _onVideoReadyToPlay?.Invoke(player);
        else if (type == MediaPlayer.EventType.Error)
            OnError();
        else // FinishedPlaying or Closing
            OnEndPlay();
    }

    void OnEndPlay() => Finish(_onVideoStop);
    void OnError() => Finish(_onVideoError);

    /// <summary>Removes the video, then runs <paramref name="callback"/>, which may start the next video.</summary>
    void Finish(OnVideoDelegate? callback)
    {
        if (_isEndPlay)
            return;
        _isEndPlay = true;
        var isTakenDown = _mediaPlayer == null || !_mediaPlayer.IsActiveAndEnabled;
        if (_mediaPlayer != null)
            EngineObject.Destroy(_mediaPlayer.Object);
        _mediaPlayer = null;
        if (!_isGUIMode && UIManager.IsInstall)
        {
            UIManager.Hide<VideoPlayerUI>();
            HideOtherUIs(false);
        }
        // Skips the callback if the video's object was destroyed or disabled by other code.
        if (!isTakenDown)
            callback?.Invoke();
    }

    static void HideOtherUIs(bool isHide) => UIManager.Instance.HidePanelsForScene(isHide);
}
