using Engine;

namespace VYRClient;

/// <summary>Fades the screen out to a colour. The end of the event graph removes the colour.</summary>
public class CameraFadeOut : ScenarioTask
{
    public float fadeTime = 1;
    public Parameter<Color> fadeColor = Color.Black;
    public bool noWait;

    CameraFader? _fader;

    protected override void OnExecute()
    {
        _fader = CameraFader.current;
        _fader.FadeOut(fadeTime, fadeColor.Value, waitTick: 0);
    }

    protected override void OnUpdate()
    {
        if (noWait || ElapsedTime >= fadeTime)
            EndAction();
    }

    protected override void OnGraphFinish(bool success)
    {
        if (_fader != null)
            _fader.ClearFadeOut();
    }
}
