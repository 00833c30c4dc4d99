using Engine;

namespace VYRClient;

/// <summary>Shows the UI template at <see cref="path"/> as the screen of a test scene.</summary>
public sealed class PlatformScreen : Component
{
    public string path = "";

    [Operation] public void Back() => DevTools.Open(PlatformScenes.MainName);

    protected override void OnStart()
    {
        if (path.Length == 0)
            return;
        var panel = UIManager.Instance.GetUIPanel(UIManager.eUIPanelType.Widget)!.Object;
        UIResources.Load<Template>(path)!.Instantiate(panel).GetComponent<Widget>()!.AnchorTo(panel);
    }
}
