using Engine;

namespace VYRClient;

/// <summary>Adds all characters of a kind to a list. If there are none, empties the list and fails.</summary>
public class SetCharacters : ScenarioTask
{
    public int charId;
    public Parameter<List<SceneObject>> values = new();

    protected override void OnExecute()
    {
        var found = ZoneManager.Instance.FindAllCharacterByCharId(charId);
        var list = values.Value ??= [];
        // Several tasks can fill one list, but a task that finds nothing clears it.
        if (found.Length == 0)
            list.Clear();
        list.AddRange(found.Select(character => character.Object));
        EndAction(found.Length > 0);
    }
}
