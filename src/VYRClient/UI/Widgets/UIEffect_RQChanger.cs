using Engine;

namespace VYRClient;

/// <summary>Sets the render queue of its object's renderers once, then removes itself.</summary>
public class UIEffect_RQChanger : Component
{
    public int fxRenderQueue = 3002;

    /// <summary>Sets the render queue. A shared material changes for all objects that use it.</summary>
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
