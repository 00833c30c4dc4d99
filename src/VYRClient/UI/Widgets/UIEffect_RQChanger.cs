using Engine;

namespace VYRClient;

/// <summary>Has the effects below its object drawn at a fixed place of the drawing order. It does so once and goes.</summary>
public class UIEffect_RQChanger : Component
{
    public int fxRenderQueue = 3002;

    /// <summary>Materials are shared: the change reaches everyone who uses them.</summary>
    public void Refresh()
    {
        foreach (var renderer in Object.AllInChildren<Renderer>(true))
        {
            var material = renderer.Material;
            if (material != null)
                material.RenderQueue = fxRenderQueue;
        }
    }

    public void RemoveScript() => Destroy(GetComponent<UIEffect_RQChanger>());

    protected override void OnEnabled()
    {
        Refresh();
        RemoveScript();
    }
}
