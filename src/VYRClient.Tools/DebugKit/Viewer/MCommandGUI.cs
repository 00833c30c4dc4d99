using VYRClient;
using static Dowlit.DowlitSkinManager;

namespace Dowlit;

/// <summary>The command tab of the log viewer. Its buttons call the methods that were added by <see cref="Debug.AddCommand"/>.</summary>
public class MCommandGUI
{
    readonly MCommandDataScrollView _scrollView = new(40, Box, grayColor) { itemList = Debug.commandItemList };

    public void DrawGUI() => _scrollView.DrawGUI();
}
