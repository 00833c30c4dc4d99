using Engine;

namespace VYRClient;

/// <summary>Whether a window is open, such as that of a merchant whom a lesson is about.</summary>
public class CheckUiShown : ConditionTask
{
    public Parameter<string> uiPrefabName = "";

    protected override bool OnCheck() => UIManager.Instance.IsShow(uiPrefabName.Value ?? "");
}
