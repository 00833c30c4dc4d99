/*
 * Instantiates a cutscene template, swaps in the actors from replacementActors, and plays it from
 * startTime to its full length. With waitActionFinish, the base class plays it and the finish
 * callback ends the task; otherwise the cutscene plays on by itself after the task has ended.
 * Either way, the callback calls Release, which destroys the instance.
 */
using Engine;

namespace VYRClient;

/// <summary>Plays a cutscene from the bundles, with objects of the zone in the place of its own actors.</summary>
public class PlayCutSceneAssetBundle : PlayCutsceneBaseActionTask
{
    [TemplateData]
    public class ReplacementInfo
    {
        public string groupName = "";
        public Parameter<SceneObject> newActor = new();
    }

    const string Folder = "data/event/cutscene/";

    public string cutscenePath = "";
    public Parameter<float> startTime = 0;
    public Cutscene.WrapMode wrapMode;
    public Cutscene.StopMode stopMode;
    public bool waitActionFinish = true;
    public List<ReplacementInfo> replacementActors = [];

    protected override void OnExecute()
    {
        base.OnExecute();
        var template = cutscenePath.Length > 0 ? ResourceManager.GetAsset<Template>(Folder + cutscenePath) : null;
        // With an empty path or a missing asset, the task ends at once and plays nothing.
        if (template == null)
        {
            EndAction();
            return;
        }
        var cutscene = template.Instantiate().GetComponent<Cutscene>()!;
        foreach (var entry in replacementActors)
        {
            // An entry without a group name or an actor is skipped, so that group keeps the
            // cutscene's own actor.
            if (entry.groupName.Length > 0 && entry.newActor.HasValue)
                cutscene.SetGroupActorOfName(entry.groupName, entry.newActor.Value!);
        }
        cutscene.defaultStopMode = stopMode;
        if (waitActionFinish)
        {
            SetCutscenePlayer(cutscene, () =>
            {
                Release(cutscene);
                EndAction();
            });
            PlayCutscene(startTime.Value, cutscene.length, wrapMode);
        }
        else
        {
            cutscene.Play(startTime.Value, cutscene.length, wrapMode, () => Release(cutscene));
            EndAction();
        }
    }

    static void Release(Cutscene cutscene)
    {
        if (cutscene != null)
            EngineObject.Destroy(cutscene.Object);
        if (GameManager.IsInstall)
            GameManager.Instance.FlushMemory(true);
    }
}
