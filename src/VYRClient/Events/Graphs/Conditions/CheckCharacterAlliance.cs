using Engine;

namespace VYRClient;

/// <summary>Always false: characters have no alliances that a graph could compare.</summary>
public class CheckCharacterAlliance : ConditionTask
{
    public Parameter<SceneObject> target = new();
    public bool checkType = true;

    protected override bool OnCheck() => false;
}
