using System.Numerics;
using Engine;
using static Dowlit.DowlitSkinManager;

namespace Dowlit;

/// <summary>Draws a log record with its call stack and full message.</summary>
sealed class MLogDetailView
{
    readonly MLogStackFrameView _logStackFrameView = new();
    Vector2 _detailViewLogMessagePosition;

    /// <summary>Draws the record. True if the back button was pressed.</summary>
    public bool DrawGUI(MLogData record, bool hasBackButton)
    {
        bool isBackPressed;
        Gui.BackgroundColor = grayColor;
        using (GuiLayout.Row(Box, height: 28))
        {
            isBackPressed = hasBackButton && GrayButton("< Back", height: 20);
            GuiLayout.Space(5);
            GuiLayout.Label("Category : ");
            Gui.BackgroundColor = darkGrayColor;
            using (GuiLayout.Row(ZeroMarginBox))
            {
                MLogDataScrollViewItem.DrawStripe(record, width: 20, height: 12);
                GuiLayout.Label(record.category.ToString(), Style("ZeroMarginLabel"));
            }
            GuiLayout.Space(5);
            GuiLayout.Label("LogLevel : ");
            MLogDataScrollViewItem.DrawLevel(record);
        }
        _logStackFrameView.DrawGUI(record);
        Gui.BackgroundColor = grayColor;
        using var row = GuiLayout.Row(height: 90);
        if (GrayButton("copy", width: 40, height: GuiSpan.Fill))
            Clipboard.Text = record.ShownMessage;
        using (GuiLayout.ScrollView(ref _detailViewLogMessagePosition, Box))
            GuiLayout.Label(record.ShownMessage, Style("TextArea"), GuiSpan.Fill);
        return isBackPressed;
    }
}
