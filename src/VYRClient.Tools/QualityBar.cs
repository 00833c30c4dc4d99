using Engine;

namespace VYRClient;

/// <summary>A row of buttons, one for each graphics quality level.</summary>
static class QualityBar
{
    static readonly string[] Names = ["VeryLow", "Low", "Normal", "High", "VeryHigh"];

    /// <returns>the newly selected quality, or null if it has not changed</returns>
    public static GameConfig.eGameQuality? Draw(Rect area, GameConfig.eGameQuality current, GuiStyle style)
    {
        var chosen = (GameConfig.eGameQuality)(Gui.SelectionGrid(area, (int)current - 1, Names, Names.Length, style) + 1);
        return chosen == current ? null : chosen;
    }
}
