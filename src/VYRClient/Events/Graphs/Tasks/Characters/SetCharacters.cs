using Engine;

namespace VYRClient;

/// <summary>Adds all characters with this <see cref="charId"/> to a list. If there are none, clears the list and fails.</summary>
public class SetCharacters : ScenarioTask
{
    public int charId;
    public Parameter<List<SceneObject>> values = new();

    protected override void OnExecute()
    {
        var found = ZoneManager.Instance.FindAllCharacterByCharId(charId);
        var list = values.Value ??= [];
        // Clears the list if no character was found, even of characters that other tasks have added.
        if (found.Length == 0)
            list.Clear();
        list.AddRange(found.Select(character => character.Object));
        EndAction(found.Length > 0);
    }
}
