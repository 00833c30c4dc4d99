using Engine;

namespace VYRClient;

public partial class UIManager
{
    /// <summary>In shares of the screen's height from its lower left corner.</summary>
    public static Rect AreaOf(Widget widget)
    {
        var (low, _, high, _) = widget.WorldCorners;
        return new Rect((low.X + Screen.Aspect) / 2, (low.Y + 1) / 2, (high.X - low.X) / 2, (high.Y - low.Y) / 2);
    }
}
