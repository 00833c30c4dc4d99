/*
 * Starts a fade-in on the current CameraFader, then ends after fadeTime seconds, or at the first
 * update with noWait.
 */
namespace VYRClient;

public class CameraFadeIn : ScenarioTask
{
    public float fadeTime = 1;
    public bool noWait;

    protected override void OnExecute() => CameraFader.current.FadeIn(fadeTime, waitTick: 0, isShowProgressText: false, isShowProgressSprite: false);

    protected override void OnUpdate()
    {
        if (noWait || ElapsedTime >= fadeTime)
            EndAction();
    }
}
