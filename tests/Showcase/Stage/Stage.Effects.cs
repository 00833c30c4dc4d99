using System.Collections;
using Engine;
using VYRClient;

namespace Showcase;

public sealed partial class Stage
{
    /// <summary>Plays an effect on the hero, or on the ground the given metres east and north of the hero.</summary>
    [Step("show effect")]
    public void PlayEffect(int effectId, float? east = null, float north = 0)
    {
        var own = ZonePlayer.OwnCharacter!;
        if (east is null)
            EffectManager.PlayEffect(effectId, own.Model!.Object);
        else
            EffectManager.PlayEffect(effectId, own.Transform.Position + new System.Numerics.Vector3(east.Value, 0, north));
    }

    /// <summary>Plays a cutscene with the hero as "Hero", or with the nearest character with the id <paramref name="bossRow"/> as "Boss".</summary>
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

    /// <summary>Waits until an effect with the given id is playing.</summary>
    [Step("wait effect")]
    public static IEnumerable WaitEffect(int effectId)
    {
        while (!EffectObject.GetEffectList().Exists(effect => effect.Data?.id == effectId))
            yield return null;
    }

    [Step("film")]
    public void PlayFilm(string name) => PlayNodes($"<PlayVideoActionTask _videoPath='{name}'/>");

    /// <summary>Starts an NPC talk, and skips it after a second.</summary>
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

    /// <summary>Sets the quality of shadows, effects and post-processing.</summary>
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
        // Removes the finished graph, which would start again in the next zone.
        graph.Finished += _ => graphs.Later(0, () => graphs.RemoveGraphBehaviour(owner));
    }
}
