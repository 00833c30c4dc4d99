using Engine;

namespace VYRClient;

/// <summary>Whether one of several zones is loaded.</summary>
public class CheckScenes : ConditionTask
{
    public List<int> SceneIds = [];

    protected override bool OnCheck() => SceneIds.Contains(GraphManager.Instance.SceneID);
}
