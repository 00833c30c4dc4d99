using Engine;

namespace VYRClient;

/// <summary>Adds one of the platform's test screens to its scene's UI.</summary>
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
