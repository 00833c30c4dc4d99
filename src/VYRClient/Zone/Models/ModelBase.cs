using Engine;
using VYRShareLib;

namespace VYRClient;

/// <summary>What stands on a model's object and moves it.</summary>
public partial class ModelBase : Component
{
    public virtual void SetModelId(int id) { }
    public virtual void RegisterLOD(SceneObject part, eModelPrefabType type) { }
    public virtual void PlayAniInt(eAniTrigger ani, int value) { }
    public virtual void PlayAniTrigger(eAniTrigger ani, ModelController? target) { }
}
