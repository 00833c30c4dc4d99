/*
 * Hands a video to _videoPlayer and ends the task from OnVideoStop, which is registered for both
 * callbacks and restarts the music that OnExecute stopped.
 */
using Engine;

namespace VYRClient;

/// <summary>Plays a video. The task ends when the video ends or cannot be played.</summary>
public class PlayVideoActionTask : ScenarioTask
{
    public MediaPlayer.FileLocation _fileLocation = MediaPlayer.FileLocation.RelativeToPersistentDataFolder;
    public string _videoPath = "";
    public bool _isGUIMode;
    public bool stopCurBGM = true;

    readonly TarvikVideoPlayer _videoPlayer = new();

    protected override void OnInit() => _videoPlayer.Init(OnVideoStop, OnVideoStop, _isGUIMode);

    protected override void OnExecute()
    {
        // Leaves before the music is stopped, so an empty path does not interrupt it.
        if (_videoPath.Length == 0)
        {
            EndAction();
            return;
        }
        if (stopCurBGM)
            BGMManager.Instance.StopBGM();
        // Only AbsolutePathOrURL uses the path unchanged; otherwise "a.mp4" is looked up under
        // "externalData".
        _videoPlayer.Play(_fileLocation, _fileLocation == MediaPlayer.FileLocation.AbsolutePathOrURL ? _videoPath : Path.Join("externalData", _videoPath));
    }

    protected override void OnStop() => _videoPlayer.Close();

    void OnVideoStop()
    {
        EndAction();
        if (stopCurBGM && BGMManager.IsInstall)
            BGMManager.Instance.PlayBGM();
    }
}
