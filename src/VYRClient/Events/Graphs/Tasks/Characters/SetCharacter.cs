using Engine;

namespace VYRClient;

/// <summary>Stores the character with this <see cref="charId"/> in <see cref="value"/>. Stores null and fails without a character or loaded model.</summary>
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
