namespace VYRClient;

/// <summary>A task that plays a cutscene and waits for its end.</summary>
public abstract class PlayCutsceneBaseActionTask : ScenarioTask
{
    public bool _isFadeIn;
    public float _fadeInTime;

    protected void SetCutscenePlayer(Cutscene cutscene, Action onCutsceneStop) { } // TODO(Effects)
    protected void PlayCutscene(float startTime, float endTime, Cutscene.WrapMode wrapMode) { } // TODO(Effects)
}
