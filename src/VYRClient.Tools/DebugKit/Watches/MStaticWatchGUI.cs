using Engine;
using static Dowlit.DowlitSkinManager;

namespace Dowlit;

/// <summary>Searches the game's public classes by a part of their name.</summary>
public class MStaticWatchGUI
{
    public Action? CloseAction;

    readonly MClipingVerticalScrollView _results = new(28, grayColor);
    int _findCount;
    string _staticStr = "";

    public void DrawGUI()
    {
        Gui.BackgroundColor = lightstGrayColor;
        using (GuiLayout.Row())
        {
            GuiLayout.Label("StaticWatch");
            var text = GuiLayout.TextField(_staticStr, width: (50, 100), height: 22);
            if (text != _staticStr)
                Search(text);
            GuiLayout.Label(" search result : ");
            Badge(_findCount.ToString(), Color.White, height: 18);
        }
        _results.DrawGUI();
    }

    void Search(string text)
    {
        _staticStr = text;
        var found = MUtilReflect.GetTypesByName(text, out _findCount, ignoreCase: true, contains: true, ignoreEngine: true, ignoreSystem: true, onlyClass: true);
        _results.itemList = [.. found.Values.SelectMany(static types => types).Select(type => new MStaticWatchItem(type, text, CloseAction))];
    }
}
