using System.Numerics;
using Engine;

namespace VYRClient;

/// <summary>Clips the particles of its object at the panel's edge, as the panel clips its widgets.</summary>
public class CustomUIClipper : Component
{
    Panel? m_targetPanel;

    /// <exception cref="ArgumentException">if this object has no <see cref="Panel"/></exception>
    /// <exception cref="InvalidOperationException">if the panel does not clip</exception>
    public void Init()
    {
        if (m_targetPanel != null)
            return;
        m_targetPanel = GetComponent<Panel>();
        if (m_targetPanel == null)
            throw new ArgumentException($"{Object.Name} has no panel");
        if (!m_targetPanel.Clips)
            throw new InvalidOperationException("Don't need to clip");
        Clip();
    }

    /// <summary>Clips all effects that are active now. Call it again after adding or activating effects.</summary>
    public void Clip()
    {
        if (m_targetPanel == null)
            Init();
        var area = CalcClipArea();
        foreach (var renderer in Object.AllInChildren<Renderer>(inactiveToo: true))
        {
            var parent = renderer.Transform.Parent;
            // Skips inactive effects. ActiveInHierarchy would skip all effects while the window is still hidden.
            if (!renderer.Object.Active || (parent != null && !parent.Object.Active))
                continue;
            var material = renderer.OwnMaterial();
            if (material != null)
                material.Properties.Set(Material.Area, area);
        }
    }

    /// <summary>Returns the left, lower, right and upper edge of the panel, in world space.</summary>
    public Vector4 CalcClipArea()
    {
        var root = UIManager.Instance.RootUI;
        if (m_targetPanel == null || root == null)
            return Vector4.Zero;
        var aspect = Screen.Aspect;
        float width = root.manualWidth, height = root.manualHeight;
        // World size of a canvas unit. The screen is 2 world units high.
        var unit = 2 * aspect / width;
        // Limits the unit on very wide screens, so that the canvas also fits the screen's height.
        if (aspect > 2)
            unit = Math.Min(unit, 2 / height);
        // Adapts the unit to the panel's scale relative to the UI's root.
        unit *= root.Transform.LocalScale.X / m_targetPanel.Transform.WorldScale.X;
        var region = m_targetPanel.ClipRect;
        var place = m_targetPanel.Transform.Position;
        // The y axis points up here, so Rect.Bottom is the upper edge.
        return new Vector4(place.X + unit * region.X, place.Y + unit * region.Y, place.X + unit * region.Right, place.Y + unit * region.Bottom);
    }

    protected override void OnStart() => Init();
}
