/*
 * Switches the renderers below its object on and off with the target widget, and touches them only
 * when the widget's visibility differs from the last state applied.
 */
using Engine;

namespace VYRClient;

/// <summary>Shows an animated portrait directly in front of a UI widget.</summary>
public class SpineController : Component, IEachFrame
{
    Widget? mTargetWidget;
    List<Renderer>? mRenderers;
    bool visibleTarget = true;

    public void SetTarget(Widget target)
    {
        mTargetWidget = target;
        target.Embeds3D = true;
        UIBase.CalculateDepth(target, Object);
    }

    public void EachFrame()
    {
        if (mTargetWidget == null || mTargetWidget.IsVisible == visibleTarget)
            return;
        visibleTarget = !visibleTarget;
        foreach (var renderer in mRenderers!)
            renderer.Enabled = visibleTarget;
    }

    /// <summary>
    /// Collects the renderers only at the first enabling, so EachFrame does not switch ones added
    /// later.
    /// </summary>
    protected override void OnEnabled() => mRenderers ??= Object.AllInChildren<Renderer>();
}
