/*
 * Connects a MediaPlayer to the display and subtitle children that OnInit finds. InitFrom hands
 * the player to both, and Fit lays them out when the window is shown and at each screen resize
 * while it is enabled. The skip button only stops and closes the player; TarvikVideoPlayer hides
 * this window when the player's events report the end.
 */
using System.Numerics;
using Engine;

namespace VYRClient;

/// <summary>The screen that shows videos, with subtitles and a skip button.</summary>
public class VideoPlayerUI : UILock
{
    const string UIEventObjKey_BtnSkip = "btn_skip";

    /// <summary>Height of the subtitle area, as a fraction of the screen's height.</summary>
    const float SubtitleHeightFraction = 0.3f;

    VideoDisplay? _displayUGUI;
    VideoSubtitle? _subtitleUGUI;
    Widget? _widget;

    public void InitFrom(MediaPlayer player)
    {
        if (_displayUGUI != null)
            _displayUGUI.Player = player;
        if (_subtitleUGUI == null)
            return;
        // Clears any line left over from the previous video.
        _subtitleUGUI.Text = "";
        _subtitleUGUI.Player = player;
    }

    public override void Show()
    {
        base.Show();
        Fit();
    }

    protected override void OnEnabled()
    {
        base.OnEnabled();
        // The event outlives this window, so OnDisabled must remove the handler; otherwise Fit
        // would keep running on a disabled window.
        Screen.Resized += Fit;
    }

    protected override void OnDisabled()
    {
        Screen.Resized -= Fit;
        base.OnDisabled();
    }

    void Fit()
    {
        if (_displayUGUI == null || _widget == null)
            return;
        var size = new Vector2(_widget.Width, _widget.Height);
        _displayUGUI.Size = size;
        var subtitle = _subtitleUGUI == null ? null : _subtitleUGUI.GetComponent<Widget>();
        if (subtitle == null)
            return;
        // The pivot makes the position below refer to the subtitle area's bottom edge. For a 1280
        // x 720 window, the area is 1280 x 216 and its bottom sits at y = -360, half the height
        // below the origin.
        subtitle.Pivot = Pivot.Bottom;
        subtitle.SetSize(size.X, size.Y * SubtitleHeightFraction);
        subtitle.Transform.LocalPosition = new Vector3(0, -size.Y / 2, 0);
    }

    public override void OnUIEvent(string key, UIEventType type, UIEventObject uiEvent)
    {
        // Ignores all but the skip button, which raises only clicks and double clicks.
        if (key != UIEventObjKey_BtnSkip || _displayUGUI == null)
            return;
        var player = _displayUGUI.Player;
        if (player == null)
            return;
        player.Stop();
        player.CloseVideo();
    }

    protected override void OnInit()
    {
        // Searches inactive children too, since a display that is switched off would otherwise be
        // missed.
        if (_displayUGUI == null)
            _displayUGUI = GetInChildren<VideoDisplay>(inactiveToo: true);
        if (_displayUGUI != null)
            _displayUGUI.Mode = VideoDisplay.ScaleMode.ScaleToFit;
        _widget = GetComponent<Widget>();
        if (_subtitleUGUI == null)
            _subtitleUGUI = GetInChildren<VideoSubtitle>(inactiveToo: true);
    }

    protected override void OnPause(bool paused)
    {
        var player = _displayUGUI == null ? null : _displayUGUI.Player;
        // Keeps the video playing, also while the game is paused.
        if (player != null)
            player.Play();
    }
}
