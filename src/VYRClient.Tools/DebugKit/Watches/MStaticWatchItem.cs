using Engine;
using static Dowlit.DowlitSkinManager;

namespace Dowlit;

/// <summary>A class that was found, with the button that opens its static members.</summary>
public class MStaticWatchItem(Type type, string searchText, Action? close) : IMClipingScrollViewItem
{
    readonly string _containLabel = type.Name.IndexOf(searchText, StringComparison.OrdinalIgnoreCase) is >= 0 and var at
        ? type.Name.Insert(at + searchText.Length, "</color></b>").Insert(at, "<b><color=orange>")
        : type.Name;

    public void DrawGUI()
    {
        using var row = GuiLayout.Row();
        if (type.Namespace is not null)
            Badge(type.Namespace, Color.White);
        GuiLayout.Label(_containLabel, NoneBoxLabel, GuiSpan.AtLeast(30));
        GuiLayout.FlexibleSpace();
        if (MInstanceWindow.DrawOpener(type, 22))
            close?.Invoke();
    }
}
