using Engine;
using static Dowlit.DowlitSkinManager;

namespace Dowlit;

/// <summary>A class in the search results, with the button that inspects its static members.</summary>
public class MStaticWatchItem(Type type, string searchText, Action? close) : IMClipingScrollViewItem
{
    readonly string _containLabel = Highlight(type.Name, searchText);

    public void DrawGUI()
    {
        using var row = GuiLayout.Row();
        if (type.Namespace is not null)
            Badge(type.Namespace, Color.White);
        GuiLayout.Label(_containLabel, NoneBoxLabel, GuiSpan.AtLeast(30));
        GuiLayout.FlexibleSpace();
        if (MInstanceWindow.DrawOpener(type, height: 22))
            close?.Invoke();
    }

    static string Highlight(string name, string part)
    {
        var start = name.IndexOf(part, StringComparison.OrdinalIgnoreCase);
        return start < 0 ? name : name.Insert(start + part.Length, "</color></b>").Insert(start, "<b><color=orange>");
    }
}
