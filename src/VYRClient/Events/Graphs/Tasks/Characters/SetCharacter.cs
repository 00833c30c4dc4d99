using Engine;

namespace VYRClient;

/// <summary>Sets a variable to the first character of a kind. Fails if there is none, or it has no model yet.</summary>
public class SetCharacter : ScenarioTask
{
    public int charId;
    public Parameter<SceneObject> value = new();

    protected override void OnExecute()
    {
        var found = ZoneManager.Instance.FindCharacterByCharId(charId);
        value.Value = found != null && found.Model != null ? found.Object : null;
        EndAction(value.HasValue);
    }
}
