using Engine;

namespace VYRClient;

/// <summary>A task for one character. <see cref="Character"/> is null after the character has left the zone.</summary>
public abstract class CharacterTask : ScenarioTask
{
    public Parameter<SceneObject> target = new();

    readonly ZCCRef zccRef = new();

    protected ZoneCharacterControl? Character => zccRef.Get();

    protected override void OnExecute() => zccRef.Set(CharacterOf(target.Value));
    protected override void OnStop() => zccRef.Reset();
}
