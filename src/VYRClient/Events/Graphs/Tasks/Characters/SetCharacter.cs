using Engine;

namespace VYRClient;

/// <summary>Stores a character with this <see cref="charId"/> in a variable. Without a loaded model, stores null and fails.</summary>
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
