using Engine;
using VYRShareLib;

namespace VYRClient;

/// <summary>What stands on a model's object and moves it.</summary>
public partial class ModelBase : Component
{
    /// <summary>How fine the models are that load from now on.</summary>
    public static GameConfig.eGameQuality modelQuality = GameConfig.eGameQuality.High;

    AnimatorModule? _animator;
    float modelScale = 1, modelSize = 1;

    public AnimatorModule mAnimator => _animator ??= new AnimatorModule(GetComponent<Animator>());

    /// <summary>The animation that was entered last.</summary>
    public virtual eAniTrigger GetCurAniTrigger() => eAniTrigger.__MAX__;

    public virtual void SetModelId(int id) { }
    public virtual void RegisterLOD(SceneObject part, eModelPrefabType type) { }
    public virtual void PlayAniInt(eAniTrigger ani, int value) { }
    public virtual void PlayAniTrigger(eAniTrigger ani, ModelController? target) { }

    /// <summary>Keeps a level of detail, whatever the distance. 0 is the finest.</summary>
    public void ForceLOD(int level)
    {
        foreach (var group in Object.AllInChildren<LodGroup>(true))
            group.Force(level);
    }

    public float GetModelScale() => modelScale;
    public float GetModelSize() => modelSize;

    public void SetModelSize(float scale, float size)
    {
        modelSize = size;
        if (scale == modelScale)
            return;
        modelScale = scale;
        Transform.LocalScale = new System.Numerics.Vector3(scale);
    }
}
