using VYRClient;
using static Dowlit.DowlitSkinManager;

namespace Dowlit;

/// <summary>The command tab.</summary>
public class MCommandGUI
{
    readonly MCommandDataScrollView _scrollView = new(40, Box, grayColor) { itemList = Debug.commandItemList };

    public void DrawGUI() => _scrollView.DrawGUI();
}
