using Engine;

namespace VYRClient;

/// <summary>Plays a cutscene from the asset bundles. Objects of the zone can replace the cutscene's actors.</summary>
public class PlayCutSceneAssetBundle : PlayCutsceneBaseActionTask
{
    const string Folder = "data/event/cutscene/";

    public string cutscenePath = "";

    protected override void OnExecute()
    {
        base.OnExecute();
        var template = cutscenePath.Length > 0 ? ResourceManager.GetAsset<Template>(Folder + cutscenePath) : null;
        if (template == null)
        {
            EndAction();
            return;
        }
        var cutscene = template.Instantiate().GetComponent<Cutscene>()!;
        ReplaceActors(cutscene);
        PlayThen(cutscene, () => Release(cutscene));
    }
}
