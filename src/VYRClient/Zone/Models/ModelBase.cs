using Engine;
using VYRShareLib;

namespace VYRClient;

/// <summary>What stands on a model's object and moves it.</summary>
public partial class ModelBase : Component
{
    /// <summary>How fine the models are that load from now on.</summary>
    public static GameConfig.eGameQuality modelQuality = GameConfig.eGameQuality.High;

    /// <summary>The animation that was entered last.</summary>
    public virtual eAniTrigger GetCurAniTrigger() => eAniTrigger.__MAX__;

    public virtual void SetModelId(int id) { }
    public virtual void RegisterLOD(SceneObject part, eModelPrefabType type) { }
    public virtual void PlayAniInt(eAniTrigger ani, int value) { }
    public virtual void PlayAniTrigger(eAniTrigger ani, ModelController? target) { }
}
