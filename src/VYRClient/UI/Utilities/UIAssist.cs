using Engine;
using VYRShareLib;

namespace VYRClient;

public static class UIAssist
{
    /// <param name="changed">called with each object whose layer changes, and its old layer</param>
    public static void SetLayerRecursively(SceneObject? target, int layer, Action<SceneObject, int>? changed)
    {
        if (target == null)
            return;
        var before = target.Layer;
        if (before != layer)
        {
            target.Layer = layer;
            changed?.Invoke(target, before);
        }
        foreach (var child in target.Transform.Children)
            SetLayerRecursively(child.Object, layer, changed);
    }

    /// <summary>Parses "RRGGBB" or "RRGGBBAA", with or without a leading #. Returns white for any other text.</summary>
    public static Color HexToColor(string hex) => Color.TryParse(hex, out var color) ? color : Color.White;

    public static Color ColorTypeToColor(eFontColor type) => type switch
    {
        eFontColor.Yellow => HexToColor("#ffff00ff"),
        eFontColor.Pink => HexToColor("#FF79eBff"),
        eFontColor.Red => HexToColor("#ff0000ff"),
        eFontColor.Green => HexToColor("#92d050ff"),
        eFontColor.Blue => HexToColor("#00b0f0ff"),
        eFontColor.Brown => HexToColor("#806000ff"),
        eFontColor.White => Color.White,
        _ => HexToColor("#FBEDE0ff"),
    };
}
