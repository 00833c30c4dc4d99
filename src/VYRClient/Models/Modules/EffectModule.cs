using VYRShareLib;

namespace VYRClient;

/// <summary>Plays effects on a model. Derived classes add skill and animation effects.</summary>
public class EffectModule : Module
{
    public override eModuleType mType => eModuleType.Effect;

    public uint PlayEffect(int effectId) => HasModel ? EffectManager.PlayEffect(effectId, model.Object) : 0;
    public void StopEffect(uint key) => EffectManager.StopEffect(key);

    /// <summary>Deletes all effects on the model itself, but not those on its equipment.</summary>
    public void DeleteEffect()
    {
        if (HasModel)
            EffectManager.RemoveGameObjectEffectAll(model.Object);
    }

    [PublicAPI] public virtual void PlaySkillEffect(int effectId) { }
    public virtual void DeleteSkillEffect() { }
    public virtual void SpawnProjectile(int projEffectID, ModelController? target, float delayedTime, bool damage, int bulletEffectID) { }
    public virtual uint PlayAnimationEffect(eAniTrigger ani) => 0;
    public virtual uint PlayAnimationSpeedEffect(float speed) => 0;
}
