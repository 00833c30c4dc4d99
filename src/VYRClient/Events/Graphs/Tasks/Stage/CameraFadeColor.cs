/*
 * Starts the colour change in OnExecute, then keeps the task running until ChangeTime seconds have
 * passed, so that later tasks in a sequence wait.
 */
using Engine;

namespace VYRClient;

/// <summary>Changes the colour that covers the screen.</summary>
public class CameraFadeColor : ScenarioTask
{
    public float ChangeTime = 1;
    public Parameter<Color> fadeColor = Color.Black;

    protected override void OnExecute() => CameraFader.current.FadeColor(ChangeTime, fadeColor.Value, waitTick: 0);

    protected override void OnUpdate()
    {
        if (ElapsedTime >= ChangeTime)
            EndAction();
    }
}
