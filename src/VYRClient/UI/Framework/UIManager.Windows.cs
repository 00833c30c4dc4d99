using System.Numerics;
using Engine;

namespace VYRClient;

/// <summary>Where windows lie over the HUD and the world.</summary>
public partial class UIManager
{
    static readonly List<Sprite> _frames = [];

    /// <summary>Adds the places of all windows and popups, in shares of the screen's height from its lower left corner.</summary>
    public void FindWindows(List<Rect> into)
    {
        foreach (var ui in mUIList.Values)
        {
            if (ui == null || !ui.IsShow || ui.vyrUIType is not (UIType.Window or UIType.Popup))
                continue;
            ui.Object.AllInChildren(_frames);
            foreach (var frame in _frames)
            {
                if (frame.SpriteName is not ("frame_window" or "frame_panel") || frame.FinalAlpha <= 0)
                    continue;
                into.Add(AreaOf(frame));
                break;
            }
            _frames.Clear();
        }
    }

    /// <summary>In the same measure.</summary>
    public static Rect AreaOf(Widget widget)
    {
        var (low, _, high, _) = widget.WorldCorners;
        return new Rect((low.X + Screen.Aspect) / 2, (low.Y + 1) / 2, (high.X - low.X) / 2, (high.Y - low.Y) / 2);
    }
}
