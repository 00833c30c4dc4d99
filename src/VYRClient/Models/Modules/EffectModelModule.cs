/*
 * Looks up effects in the model's effect data and plays them through EffectModule. The run effect
 * is held by its key, so repeated speed updates start it only once. OnInstall switches it off, so
 * a derived class must enable it after calling the base method.
 */
using VYRShareLib;

namespace VYRClient;

/// <summary>Adds the effects that the tables assign to a model's animations.</summary>
public class EffectModelModule : EffectModule
{
    int runEffectID;
    uint runEffectKey;
    protected bool isRunEffectEnable;

    public override void OnInstall()
    {
        runEffectID = 0;
        runEffectKey = 0;
        isRunEffectEnable = false;
    }
    public override void OnUninstall() => StopRunEffect();

    public override uint PlayAnimationEffect(eAniTrigger ani) => HasModel && model.GetModelEffects() is { } effects ? PlayEffect(effects.GetEffectId(ani)) : 0;

    /// <summary>Plays the run effect of a pet while it moves.</summary>
    public override uint PlayAnimationSpeedEffect(float speed)
    {
        if (!isRunEffectEnable || !HasModel || model.GetModelEffects() is not { } effects)
            return 0;
        if (runEffectID == 0)
            runEffectID = effects.GetRunEffectId();
        if (speed <= 0)
            StopRunEffect();
        else if (runEffectKey == 0)
            runEffectKey = PlayEffect(runEffectID);
        // A moving model that gets no key loses its run effect until the next install, which
        // avoids a new request at each call.
        var hasFailed = speed > 0 && runEffectKey == 0;
        isRunEffectEnable = runEffectID != 0 && !hasFailed;
        return runEffectKey;
    }

    void StopRunEffect()
    {
        StopEffect(runEffectKey);
        runEffectKey = 0;
    }
}
