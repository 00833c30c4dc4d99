using Engine;

namespace VYRClient;

/// <summary>Whether a window is open, such as the shop that a tutorial is about.</summary>
public class CheckUiShown : ConditionTask
{
    public Parameter<string> uiPrefabName = "";

    protected override bool OnCheck() => UIManager.Instance.IsShow(uiPrefabName.Value ?? "");
}
