/*
 * Shares the playing of cutscenes among tasks. A derived task first runs the base OnExecute, which
 * hands over the fade-in, then calls ReplaceActors and passes its cleanup to PlayThen. A waiting
 * task plays through _cutscenePlayer, which OnUpdate and OnStop drive; otherwise the cutscene
 * plays by itself.
 */
using Engine;

namespace VYRClient;

public abstract class PlayCutsceneBaseActionTask : ScenarioTask
{
    [TemplateData]
    public class ReplacementInfo
    {
        public string groupName = "";
        public Parameter<SceneObject> newActor = new();
    }

    public bool _isFadeIn;
    public float _fadeInTime;
    public Parameter<float> startTime = 0;
    public Cutscene.WrapMode wrapMode;
    public Cutscene.StopMode stopMode;

    /// <summary>Whether the task lasts as long as the cutscene. If false, the cutscene plays without fades.</summary>
    public bool waitActionFinish = true;

    /// <summary>Objects of the zone that replace the cutscene's own actors.</summary>
    public List<ReplacementInfo> replacementActors = [];

    readonly CutscenePlayer _cutscenePlayer = new();

    /// <summary>
    /// Filters anew on each enumeration, so later changes to the parameters count. Entries without
    /// a group name or an actor drop out, which is why ReplaceActors can use Value without a null
    /// check.
    /// </summary>
    protected IEnumerable<ReplacementInfo> Replacements => replacementActors.Where(entry => entry.groupName.Length > 0 && entry.newActor.HasValue);

    protected override void OnExecute() => _cutscenePlayer.SetFadeIn(_isFadeIn, _fadeInTime);
    protected override void OnUpdate() => _cutscenePlayer.Update();
    protected override void OnStop() => _cutscenePlayer.Stop();

    protected override void OnGraphFinish(bool success)
    {
        // Applies only if the graph finishes while the player is still running.
        if (_cutscenePlayer.isPlay)
            DirectorCamera.SwitchOff();
    }

    protected void SetCutscenePlayer(Cutscene cutscene, Action onCutsceneStop)
    {
        _cutscenePlayer.SetCutscene(cutscene);
        _cutscenePlayer.SetCallbackOnEnd(onCutsceneStop);
    }

    protected void PlayCutscene(float from, float to, Cutscene.WrapMode wrap) => _cutscenePlayer.Start(from, to, wrap);

    protected void ReplaceActors(Cutscene cutscene)
    {
        foreach (var entry in Replacements)
            cutscene.SetGroupActorOfName(entry.groupName, entry.newActor.Value!);
    }

    /// <param name="finish">runs once, when the cutscene ends or is stopped</param>
    protected void PlayThen(Cutscene cutscene, Action finish)
    {
        cutscene.defaultStopMode = stopMode;
        if (!waitActionFinish)
        {
            // Bypasses _cutscenePlayer, because the task ends at once and finish has to run later
            // without it.
            cutscene.Play(startTime.Value, cutscene.length, wrapMode, finish);
            EndAction();
            return;
        }
        SetCutscenePlayer(cutscene, () =>
        {
            // Cleans up before the task reports its end.
            finish();
            EndAction();
        });
        PlayCutscene(startTime.Value, cutscene.length, wrapMode);
    }

    protected static void Release(Cutscene? copy)
    {
        // A null copy skips only the destruction; the memory is still flushed.
        if (copy != null)
            EngineObject.Destroy(copy.Object);
        if (GameManager.IsInstall)
            GameManager.Instance.FlushMemory(soft: true);
    }
}
