using Engine;

namespace VYRClient;

/// <summary>Adds all characters with this <see cref="charId"/> to a list.</summary>
public class SetCharacters : ScenarioTask
{
    public int charId;
    public Parameter<List<SceneObject>> values = new();

    protected override void OnExecute()
    {
        var found = ZoneManager.Instance.FindAllCharacterByCharId(charId);
        var list = values.Value ??= [];
        // Keeps characters that other tasks have added, unless none are found.
        if (found.Length == 0)
            list.Clear();
        list.AddRange(found.Select(character => character.Object));
        EndAction(found.Length > 0);
    }
}
