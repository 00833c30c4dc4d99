/*
 * Swings the alpha of a tint colour between two limits: OnStart reads the colour once, and each
 * frame writes it back with a new alpha.
 */
using Engine;

namespace VYRClient;

/// <summary>Raises and lowers the alpha of its renderer's tint colour.</summary>
public class TextureClamp : Component, IEachFrame
{
    public float minVal, maxVal = 1, speed = 1;

    Material? mat;
    Color color;
    float cur;
    bool increase = true;

    public void EachFrame()
    {
        if (mat == null)
            return;
        // cur is not clamped, so it passes a limit by up to one frame's step before it turns back.
        cur += (increase ? speed : -speed) * Clock.Delta;
        // Changes direction at either limit.
        increase = cur < minVal || (increase && cur <= maxVal);
        mat.Properties.Set(Material.TintColor, color with { A = cur });
    }

    protected override void OnStart()
    {
        mat = GetComponent<Renderer>() is { } renderer ? renderer.OwnMaterial() : null;
        if (mat != null)
        {
            color = mat.Properties.GetColor(Material.TintColor);
            cur = minVal;
        }
    }
}
