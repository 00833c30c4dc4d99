using Engine;

namespace VYRClient;

/// <summary>Whether any zone is loaded.</summary>
public class CheckLoadScene : ConditionTask
{
    protected override bool OnCheck() => GraphManager.Instance.SceneID != 0;
}
