using System.Collections;
using Engine;
using VYRClient;

namespace Showcase;

public sealed partial class Stage
{
    /// <summary>On the hero, or on the ground some metres east and north of him.</summary>
    [Step("show effect")]
    public void PlayEffect(int effectId, float? east = null, float north = 0)
    {
        var own = ZonePlayer.OwnCharacter!;
        if (east is null)
            EffectManager.PlayEffect(effectId, own.Model!.Object);
        else
            EffectManager.PlayEffect(effectId, own.Transform.Position + new System.Numerics.Vector3(east.Value, 0, north));
    }

    /// <summary>With the hero in its part "Hero", or the nearest character of a row in its part "Boss".</summary>
    [Step("cutscene")]
    public void PlayCutscene(string name, int bossRow = 0)
    {
        var find = bossRow == 0 ? "" : $"<variables><object name='Boss'/></variables><waitUntil><SetCharacter charId='{bossRow}' value='$Boss'/></waitUntil>";
        var part = bossRow == 0 ? "groupName='Hero' orgZCCGameObj='$Zone/MyChar'" : "groupName='Boss' orgZCCGameObj='$Boss'";
        PlayNodes($"{find}<PlayCutsceneAdvanced cutscene='Data/Event/Cutscene/{name}' _isFadeIn='1' _fadeInTime='0.6'>"
            + $"<_replacementCutsceneChars><part {part}/></_replacementCutsceneChars></PlayCutsceneAdvanced>");
    }

    [Step("show effect on")]
    public void PlayUIEffect(string objectName, int effectId) =>
        EffectManager.PlayUIEffect(effectId, Scenes.FindAll<Widget>().First(widget => widget.Name == objectName));

    [Step("stop effect")]
    public void StopEffect(int effectId) => EffectObject.GetEffectList().FindAll(effect => effect.Data?.id == effectId).ForEach(effect => effect.Delete());

    /// <summary>Waits for an effect, such as the one that any blow shows.</summary>
    [Step("wait effect")]
    public static IEnumerable WaitEffect(int effectId)
    {
        while (!EffectObject.GetEffectList().Exists(effect => effect.Data?.id == effectId))
            yield return null;
    }

    [Step("film")]
    public void PlayFilm(string name) => PlayNodes($"<PlayVideoActionTask _videoPath='{name}'/>");

    /// <summary>Listens to a talk for a moment and skips the rest.</summary>
    [Step("hear")]
    public static IEnumerable Hear(int talkId)
    {
        PlayNodes($"<NPCTalkUI talkId='{talkId}'/>");
        for (var until = Clock.Time + 1; Clock.Time < until;)
            yield return null;
        while (ScreenQuery.Objects("btn_skip") is [var skip])
        {
            UIEvents.Click(skip);
            yield return null;
        }
    }

    /// <summary>Shadows, effects and picture effects alike.</summary>
    [Step("picture quality")]
    public void SetEffectQuality(int level)
    {
        var device = GameConfig.Device;
        var quality = (GameConfig.eGameQuality)level;
        device.shadowQuality = device.effectQuality = device.posteffectQuality = quality;
        GameManager.Instance.ApplyGraphicQuality(false);
    }

    static void PlayNodes(string nodes)
    {
        var graph = new GraphAsset("stage", $"<graph>{nodes}</graph>").Instantiate("stage");
        var graphs = GraphManager.Instance;
        var owner = graphs.AddGraphBehaviour(new SceneObject("stage", graphs.Object), graph, isOwnerDestroyWhenRemove: true, callBack: null);
        // It would start anew in the next zone.
        graph.Finished += _ => graphs.Later(0, () => graphs.RemoveGraphBehaviour(owner));
    }
}
