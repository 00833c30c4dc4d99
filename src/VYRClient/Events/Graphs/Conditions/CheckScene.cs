using Engine;

namespace VYRClient;

/// <summary>Whether a certain zone is loaded.</summary>
public class CheckScene : ConditionTask
{
    public Parameter<int> SceneId = new();

    protected override bool OnCheck() => SceneId.Value == GraphManager.Instance.SceneID;
}
