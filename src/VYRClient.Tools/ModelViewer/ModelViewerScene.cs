using System.Numerics;
using Engine;
using VYRClient.EffectSystem;
using VYRShareLib;

namespace VYRClient;

/// <summary>Shows the warrior in the model viewer, with one skill for each skill button.</summary>
sealed class ModelViewerScene : Component
{
    const int Warrior = 1, Sword = 2111200;

    static readonly int[] Skills = [101, 103, 105, 107, 102];

    public static void Build(Scene scene)
    {
        ToolScene.AddSun(scene);
        ToolScene.AddFloor(scene);
        ToolScene.AddCamera(scene, new Vector3(2.6f, 1.9f, 3.8f), new Vector3(0, 1, 0));
        // Named after the viewer that OnStart adds to this object.
        new SceneObject(nameof(ModelViwer), scene).AddComponent<ModelViewerScene>();
    }

    /// <summary>Creates the model here, not in <see cref="Build"/>: it can equip weapons only in a running scene.</summary>
    protected override void OnStart()
    {
        var model = ModelController.CreateModelSyncAndNotPooling(Warrior, styleId: 0, characterId: Warrior, Sword, weaponSub: 0, costumeId: 0,
            isShowHelm: true, owner: Object, parent: Object, createModelCallBack: null)!;
        model.Name = Path.GetFileName(DataManager.Instance.GetModelData(Warrior)!.ModelingName);
        model.SetBattleAniState(battle: true, weaponAni: true, forceset: true, skipAni: false);
        var effects = new EffectTestViewer
        {
            mActor = model.Object,
            mMainCameara = Camera.Main!.Object,
            mTestEffectList = [(int)EffectManager.eEffectId.Teleport, (int)EffectManager.eEffectId.MonsterSpwan],
        };
        Object.AddComponent(effects);
        Object.AddComponent(new ModelViwer
        {
            model = model,
            mEffectTestViewer = effects,
            modelSkillInfo = [.. Skills.Select(static id => new ModelViwer.ModelSkillindex(id, skillLevel: 1))],
            rectAnimationButton = new Rect(10, 70, 100, 24),
            rectAnimationButton2 = new Rect(120, 70, 200, 24),
        });
    }
}
