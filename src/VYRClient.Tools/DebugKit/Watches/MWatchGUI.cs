using Engine;
using VYRClient;
using static Dowlit.DowlitSkinManager;

namespace Dowlit;

/// <summary>The log viewer's tab for watched values and objects.</summary>
public class MWatchGUI(bool isEditorMode)
{
    readonly MWatchDataScrollView _scrollView = new(40, Box, grayColor) { itemList = Debug.watchItemList };
    readonly float _buttonHeight = GetButtonHeight(isEditorMode);
    readonly GuiContent _staticWatchGUIContent = new(" StaticWatch", windowOnTex), _sysInfoGUIContent = new(" SystemInfo", windowOnTex);

    public void DrawGUI()
    {
        Gui.BackgroundColor = grayColor;
        using (GuiLayout.Row(Box, height: GuiSpan.AtLeast(_buttonHeight)))
        {
            Gui.BackgroundColor = brightGrayColor;
            GuiLayout.FlexibleSpace();
            if (GuiLayout.Button(_staticWatchGUIContent, height: 22))
                MStaticWatchWindow.Show();
            GuiLayout.Space(10);
            if (GuiLayout.Button(_sysInfoGUIContent, height: 22))
                MInstanceWindow.ShowWindow(MInstanceItem.CreateWithInstance(typeof(SystemInfo)));
        }
        _scrollView.DrawGUI();
    }
}
