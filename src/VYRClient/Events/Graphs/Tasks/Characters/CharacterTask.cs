using Engine;

namespace VYRClient;

/// <summary>A task that is about one character. It lets go of one that leaves the zone, whose object may serve another.</summary>
public abstract class CharacterTask : ScenarioTask
{
    public Parameter<SceneObject> target = new();

    readonly ZCCRef zccRef = new();

    protected ZoneCharacterControl? Character => zccRef.Get();

    protected override void OnExecute() => zccRef.Set(CharacterOf(target.Value));
    protected override void OnStop() => zccRef.Reset();
}
