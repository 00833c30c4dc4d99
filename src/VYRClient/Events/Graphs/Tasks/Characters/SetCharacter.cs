using Engine;

namespace VYRClient;

/// <summary>Stores a character with this <see cref="charId"/> in a variable. Stores null and fails if the character is missing or has no loaded model.</summary>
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
