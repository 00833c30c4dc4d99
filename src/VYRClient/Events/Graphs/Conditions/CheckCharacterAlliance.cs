/*
 * Reads neither target nor checkType, so no setting in a graph changes the result.
 */
using Engine;

namespace VYRClient;

/// <summary>Not supported: always false.</summary>
public class CheckCharacterAlliance : ConditionTask
{
    public Parameter<SceneObject> target = new();
    public bool checkType = true;

    protected override bool OnCheck() => false;
}
