using Engine;

namespace VYRClient;

/// <summary>Plays one video over the whole screen and tells its owner when it is over.</summary>
public class TarvikVideoPlayer
{
    const string DisplayPath = "Cutscene/VideoPlayerUI";

    static readonly UIManager.eUIPanelType[] _panelTypesForHide =
    [
        UIManager.eUIPanelType.Widget, UIManager.eUIPanelType.Window, UIManager.eUIPanelType.Popup1, UIManager.eUIPanelType.Popup2, UIManager.eUIPanelType.Popup3,
    ];

    Action? _onVideoStop, _onVideoError;
    Action<MediaPlayer>? _onVideoReadyToPlay;
    MediaPlayer? _mediaPlayer;
    bool _isEndPlay;

    /// <summary>
    /// Opens a file on an object: whoever has a decoder puts it here. The player is told when the video is over. None when the
    /// file cannot be played.
    /// </summary>
    public static Func<SceneObject, string, Action, MediaPlayer?>? Open { get; set; }

    public void Init(Action? onVideoStop, Action? onVideoError, Action<MediaPlayer>? onReadyToPlay = null)
    {
        (_onVideoStop, _onVideoError, _onVideoReadyToPlay) = (onVideoStop, onVideoError, onReadyToPlay);
        (_mediaPlayer, _isEndPlay) = (null, false);
    }

    /// <summary>A video that cannot be played ends at once, in the way of an error.</summary>
    public void Prepre(string videoPath)
    {
        _isEndPlay = false;
        var screen = new SceneObject("TarvikMediaPlayer");
        _mediaPlayer = Open?.Invoke(screen, videoPath, OnEndPlay);
        if (_mediaPlayer == null)
        {
            EngineObject.Destroy(screen);
            _onVideoError?.Invoke();
            return;
        }
        var display = UIManager.Instance.ShowUI<VideoPlayerUI>(DisplayPath);
        if (display != null)
            display.InitFrom(_mediaPlayer);
        HideOtherUIs(true);
        _onVideoReadyToPlay?.Invoke(_mediaPlayer);
    }

    void OnEndPlay()
    {
        if (_isEndPlay)
            return;
        _isEndPlay = true;
        if (_mediaPlayer != null)
            EngineObject.Destroy(_mediaPlayer.Object);
        _mediaPlayer = null;
        UIManager.Instance.HideUI(DisplayPath);
        HideOtherUIs(false);
        _onVideoStop?.Invoke();
    }

    static void HideOtherUIs(bool isHide)
    {
        if (!UIManager.IsInstall)
            return;
        foreach (var type in _panelTypesForHide)
            UIManager.Instance.ChangePanelLayer(type, isHide ? VYRExtensions.idxLayerHide : VYRExtensions.idxLayerUI);
    }
}
