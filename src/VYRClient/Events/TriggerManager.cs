namespace VYRClient;

/// <summary>Holds the triggers through which one part of the game hears of another.</summary>
public partial class TriggerManager
{
    readonly SceneTrigger _scene = new();
    readonly UnitTrigger _unit = new();
    readonly StreamingTrigger _streaming = new();
    readonly EffectTrigger _effect = new();

    public SceneTrigger GetSceneTrigger() => _scene;
    public UnitTrigger GetUnitTrigger() => _unit;
    public StreamingTrigger GetStreamingTrigger() => _streaming;
    public EffectTrigger GetEffectTrigger() => _effect;
}
