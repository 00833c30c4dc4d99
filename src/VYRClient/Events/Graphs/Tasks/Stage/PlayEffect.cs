using Engine;
using VYRShareLib;

namespace VYRClient;

/// <summary>Plays an effect at the origin of the world.</summary>
public class PlayEffect : ScenarioTask
{
    public Parameter<int> effectID = 0;
    public Parameter<float> delayTime = 0;

    /// <summary>Whether the effect stops with the task.</summary>
    public bool deleteEffect;

    /// <summary>Whether the task runs for the time in the effect's table row instead of <see cref="lifeTime"/>.</summary>
    public bool waitEffectFinish;
    public float lifeTime;

    uint effectKey;
    EffectData? effectData;
    /// <summary>Time at which the task ends, in seconds after its start.</summary>
    float effectLifeTime;

    protected virtual uint Play(int effectId) => EffectManager.PlayEffect(effectId);

    protected override void OnExecute()
    {
        // Only looks up the effect, because OnUpdate plays it after delayTime.
        effectData = EffectManager.GetEffectData(effectID.Value);
        effectKey = 0;
        if (effectData is null)
            EndAction();
    }

    protected override void OnUpdate()
    {
        var hasStarted = effectKey != 0;
        if (hasStarted)
        {
            if (ElapsedTime > effectLifeTime)
                EndAction();
            return;
        }
        if (ElapsedTime <= delayTime.Value)
            return;
        effectKey = Play(effectID.Value);
        // Sets the time at which the task ends. OnExecute has already ended the task if effectData is null.
        effectLifeTime = ElapsedTime + (waitEffectFinish ? effectData!.lifeTime : lifeTime);
        var endsAtOnce = !waitEffectFinish && lifeTime == 0;
        if (effectKey == 0 || endsAtOnce)
            EndAction();
    }

    protected override void OnStop()
    {
        if (deleteEffect && effectKey != 0)
            EffectManager.StopEffect(effectKey);
        effectKey = 0;
    }
}
