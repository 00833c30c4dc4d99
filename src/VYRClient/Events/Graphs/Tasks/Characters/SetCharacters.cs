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
        // If no character was found, also removes the characters that other tasks have added to the list.
        if (found.Length == 0)
            list.Clear();
        list.AddRange(found.Select(character => character.Object));
        EndAction(found.Length > 0);
    }
}
