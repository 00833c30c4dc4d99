using Engine;

namespace VYRClient;

/// <summary>Sets the render queue of all renderers on and below its object when it is enabled, then removes itself.</summary>
public class UIEffect_RQChanger : Component
{
    public int fxRenderQueue = 3002;

    /// <summary>Sets the render queue. Materials are shared, so this changes all objects that use them.</summary>
    public void Refresh()
    {
        foreach (var renderer in Object.AllInChildren<Renderer>(inactiveToo: true))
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
