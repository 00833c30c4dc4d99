using Engine;
using static Dowlit.DowlitSkinManager;

namespace Dowlit;

/// <summary>Draws a record's stack, with each caller indented below the method that it called.</summary>
public class MLogStackFrameView
{
    readonly MDragScroll _drag = new();

    public bool isDrag => _drag.IsDrag;

    public void DrawGUI(MLogData record)
    {
        Gui.BackgroundColor = grayColor;
        using (GuiLayout.ScrollView(ref _drag.Position, Box))
        {
            for (var i = 0; i < record.stackDataList.Count; i++)
                DrawEntry(record.stackDataList[i], i);
        }
        checkDrag();
    }

    public void checkDrag() => _drag.Check(GuiLayout.LastRect);

    static void DrawEntry(MLogStackData entry, int depth)
    {
        using var row = GuiLayout.Row();
        GuiLayout.Space(depth * 15);
        Gui.BackgroundColor = depth == 0 ? SelectedGreenBoxColor : lightGrayColor;
        using var box = GuiLayout.Row(StackFrameBoxStyle, GuiSpan.Fill, height: 38);
        if (depth > 0)
            GuiLayout.Label(extendArrowClose, NoneBox, width: 16);
        using var column = GuiLayout.Column();
        GuiLayout.Label(entry.fullMethodName, LogLabelStyle);
        GuiLayout.Label(string.IsNullOrEmpty(entry.filePath) ? "" : $"{entry.filePath}:{entry.line}", LogLabelGrayStyle);
    }
}
